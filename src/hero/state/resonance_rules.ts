import { get_talent } from '#core/battle/lookup'
import { item } from '#core/growth/cost'
import { by_steps, type Ladder } from '#core/growth/ladder'
import { OZ_COMMON } from '#core/names/common'
import { OZ_ITEM } from '#core/names/named-items'

/** Slot > kind of the partner in it: 0 open and empty, -1 locked. */
type Partners = Readonly<Record<string, number>>

export const PARTNER_SLOTS = [1, 2, 3, 4] as const
export const LOCKED = -1
export const FIRST_PARTNERS: Partners = { 1: 0, 2: LOCKED, 3: LOCKED, 4: LOCKED }
/** Heroes of this talent have partners, all others can be one. */
const MAIN_TALENT = 5
export const leads = (mid: number): boolean => get_talent(mid) >= MAIN_TALENT

export const partners_in = (field: Partners): number[] =>
  PARTNER_SLOTS.flatMap((slot) => (Number(field[slot]) > 0 ? Number(field[slot]) : []))

/** The open slots with these partners, in their order. Slots open one after the other. */
export const seated = (field: Partners, mids: readonly number[]): Record<string, number> =>
  Object.fromEntries(PARTNER_SLOTS.map((slot) => [slot, field[slot] === LOCKED ? LOCKED : (mids[slot - 1] ?? 0)]))

/** The first slot that holds this: 0 when none does. */
export const slot_with = (field: Partners, value: number): number =>
  PARTNER_SLOTS.find((slot) => Number(field[slot]) === value) ?? 0

export const resonance_ladder = (): Ladder =>
  by_steps(OZ_COMMON.GMQH_MAXLV, () => [item(OZ_ITEM.zrhys, OZ_COMMON.GMQH_XH)])

/** The part of a partner's attributes that counts, such as "12.5%". */
export const share_text = (level = 0): string =>
  `${Number((OZ_COMMON.GMQH_BASIC + OZ_COMMON.GMQH_ADD * level).toFixed(1))}%`
