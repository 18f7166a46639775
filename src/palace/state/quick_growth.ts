/** Results of racial skills that are bought outright. */
import { retrv } from '#core/facade/proxies'
import { prices } from '#core/prices'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { FzSkillTools } from './skill_texts'

export type Growth = Row<'KSCZ'>

/** What one growth item costs in summon items. */
export const EXCHANGE_PRICE = prices.growth_item

/** The skill whose limit is the height reached in the tower, by the week. */
export const TOWER_SKILL = 1100
/** The racial key that needs its first two heroes, and the one that counts in the old way. */
const PAIR = 152
const OLD_STILL = 173
/** Steps that are counted elsewhere: under which key, and at which place. */
const COUNTED_AT: Record<number, (step: number) => [key: number, place: number] | undefined> = {
  190: (step) => [190, Math.max(0, step - 2)],
  191: (step) => [190, Math.max(0, step - 2)],
  324: (step) => (step === 1 ? [324, 0] : undefined),
  370: () => [84, 2],
}

export const is_buff = ({ skill_add }: Growth): boolean => String(skill_add) !== '0'
export const racial_key = ({ hero_id }: Growth): number => Number.parseInt(String(hero_id), 10)
export const heroes_of = ({ hero_id }: Growth): number[] =>
  String(hero_id).split('|').at(-1)?.split('#').map(Number) ?? []

export const is_learnt = (row: Growth, owns: (mid: number) => unknown): boolean =>
  racial_key(row) === PAIR ? heroes_of(row).slice(0, 2).every(owns) : heroes_of(row).some(owns)

export const limit_at = (limits: Row<'KSCZ_LIMIT'> | undefined, vip: number): number =>
  Number(limits?.limit.split('#')[vip]) || 0

export const limit_count = ({ id, racial_skill_id }: Growth): number =>
  racial_skill_id === TOWER_SKILL
    ? FzSkillTools.get_racial_max('maxtower')
    : limit_at(ApiTool.getAPINode('KSCZ_LIMIT', { skill_id: id }), Number(retrv('GameProxy').user_vip))

export function use_count(row: Growth): number {
  const elsewhere = COUNTED_AT[racial_key(row)]?.(row.step)
  const [key, place] = elsewhere ?? [racial_key(row), row.step - 1]
  const counts = retrv('PalaceProxy').racial_skill_info[key] ?? '0'
  const is_new = !elsewhere && key !== OLD_STILL && FzSkillTools.check_new_racial(key)
  return is_new ? FzSkillTools.get_drop(key, place, counts) : Number(counts.split('|')[place]) || 0
}
