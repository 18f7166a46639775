/** The three team challenges. They share rooms and state; what differs between them is here, for client and server. */
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { auto_type } from '#core/names/timers'

export interface Variant {
  act_id: number
  /** Nobody below this level takes part. */
  level: number
  /** Its energy: the item that it is shown as, and the field of the proxy that counts it. */
  energy_item: number
  energy_field: 'energy' | 'yl_energy' | 'll_energy'
  timer: auto_type
  /** The field with the battle that went on without her. */
  missed_field: 'detail' | 'detail_ld' | 'detail_cmwd'
  /** What a member's power brings to a battle: the kind of group battle. */
  kind: 0 | 1 | 2
  /** The kind of support that awakened heroes give. */
  support: number
  title: 'zdtz001' | 'ldteam01' | 'cmwd01'
  /** Says that the energy is too low. */
  lacking: 'xy00005' | 'ldteam03' | 'cmwd02'
}

const FEAST: Variant = {
  act_id: 242,
  level: 50,
  energy_item: OZ_ITEM.jingli,
  energy_field: 'energy',
  timer: auto_type.jingli,
  missed_field: 'detail',
  kind: 0,
  support: 7,
  title: 'zdtz001',
  lacking: 'xy00005',
}

const SIX_PATHS: Variant = {
  act_id: 297,
  level: 0,
  energy_item: OZ_ITEM.yeli,
  energy_field: 'yl_energy',
  timer: auto_type.yeli,
  missed_field: 'detail_ld',
  kind: 1,
  support: 7,
  title: 'ldteam01',
  lacking: 'ldteam03',
}

const CAREERS: Variant = {
  act_id: 529,
  level: 0,
  energy_item: OZ_ITEM.lingli,
  energy_field: 'll_energy',
  timer: auto_type.lingli,
  missed_field: 'detail_cmwd',
  kind: 2,
  support: 37,
  title: 'cmwd01',
  lacking: 'cmwd02',
}

export const VARIANTS: readonly Variant[] = [FEAST, SIX_PATHS, CAREERS]
export const CHALLENGES = VARIANTS.map(({ act_id }) => act_id)
export const FEAST_ACT = FEAST.act_id
export const SIX_PATHS_ACT = SIX_PATHS.act_id
export const CAREER_ACT = CAREERS.act_id

/** The first stands in for an event that is none. */
export const variant_of = (act_id: Num): Variant => VARIANTS.find((each) => each.act_id === Number(act_id)) ?? FEAST
