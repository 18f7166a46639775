/** Skills that a spirit learns from books. */
import { get_talent } from '#core/battle/lookup'
import { type Cost, gold, silver, sum } from '#core/growth/cost'
import type { Num } from '#core/names/messages/fields'
import { prices } from '#core/prices'
import { ApiTool } from '#core/tables/ApiTool'
import type { ElfRecord } from './record'

export enum skill_kind {
  passive = 0,
  special = 1,
}

/** What a book teaches. */
export interface Lesson {
  kind: skill_kind
  skill: number
  /** Only the greatest spirits can read it. */
  deep: boolean
}

export const MOST_PASSIVES = 8
export const STUDY_SILVER = prices.spirit_study
const GREATEST = 6
/** Skills above these are hard to come by. */
const RARE_FROM = { [skill_kind.passive]: 3_226_000, [skill_kind.special]: 6000 }

export const is_rare = (kind: skill_kind, skill: number): boolean => skill > RARE_FROM[kind]

export function lesson_of(equip_id: Num): Lesson | undefined {
  const id = Number(equip_id)
  const active = ApiTool.getAPINode('ELFACTIVE', { equip_id: id })
  if (active) return { kind: skill_kind.special, skill: active.skill_id, deep: false }
  const passive = ApiTool.getAPINode('ELFPASSIVE', { equip_id: id })
  return passive && { kind: skill_kind.passive, skill: passive.id, deep: passive.hero_awake_quality >= 2 }
}

export const can_read = ({ mid }: Pick<ElfRecord, 'mid'>, { deep }: Pick<Lesson, 'deep'>): boolean =>
  !deep || get_talent(mid) >= GREATEST

/** Gold for the locks on its passive skills. */
export const lock_price = (passives: number, locks: number): number =>
  locks * (ApiTool.getAPINode('ELFPASSIVE_LOCK', { passive_num: passives })?.cost ?? 0)

export const study_price = (passives: number, locks: number): Cost =>
  sum([silver(STUDY_SILVER), gold(lock_price(passives, locks))])
