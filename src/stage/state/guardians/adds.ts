/** What guardian beasts give to the temple, by their stars. View and server share it. */
import { total } from '#core/battle/power/sources/rules'
import { itemtype } from '#core/names/items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { type AwardEntry, awards } from '#core/tools/awards'
import { texts } from '#core/tools/texts'

/** The beast that allows further tries in the trials. */
export const EXAMINER = 6
/** The beast that opens pools of worship. */
export const WORSHIPPER = 7
/** The beasts that guard her palace, and help in her raids. */
export const DEFENDERS = [9, 10] as const
/** In this trial a beast finds incense beside its share of the award: one for each star. */
export const INCENSE_TRIAL = 2
const INCENSE = 441

/** Cells hold a value for each star, joined by "@". */
const at_star = (values: string, star: number): string => String(values).split('@')[star - 1] ?? ''

/** How many pools of worship are open at a star, from the list of all stars. */
export const jb2star = (pools: string, star: number): number => Number(String(pools).split('|')[star - 1]) || 0

/** Further tries by trial, as one cell tells them: "1#2|3#1". */
function tries_in(cell: string): [trial: number, tries: number][] {
  return cell
    .split('|')
    .filter(Boolean)
    .map((pair) => {
      const [trial = 0, tries = 0] = pair.split('#').map(Number)
      return [trial, tries]
    })
}

/** The further tries that the examiner allows in a trial at a star; 0 without one. */
export function get_guard_numadd(trial: number, star = 0): number {
  const cell = at_star(ApiTool.getAPINode('GUARD', { id: EXAMINER })?.coin_ratio ?? '', star)
  return tries_in(cell).find(([of_trial]) => of_trial === trial)?.[1] ?? 0
}

/** What a beast gives at a star, as the values of its sentence. */
function gift_of(beast: Row<'GUARD'>, star: number): (string | number)[] {
  const { taimiao_test_id, guardian_award, wuyingdian_defense_num, wuyingdian_attack_num, coin_ratio } = beast
  if (taimiao_test_id === INCENSE_TRIAL) return [star]
  if (guardian_award) return [jb2star(guardian_award, star)]
  if (wuyingdian_defense_num) return [at_star(wuyingdian_defense_num, star), at_star(wuyingdian_attack_num, star)]
  return [at_star(coin_ratio, star)]
}

/** What beasts add to the defence of their palace, and to what a raid takes from another's. */
export function palace_gifts(beasts: readonly { id: number; star: number }[]): { defence: number; attack: number } {
  const gifts = beasts.flatMap(({ id, star }) => {
    const row = DEFENDERS.some((each) => each === Number(id)) && ApiTool.getAPINode('GUARD', { id })
    return row ? [gift_of(row, star).map(Number)] : []
  })
  return { defence: total(gifts, ([defence]) => defence), attack: total(gifts, ([, attack]) => attack) }
}

/** The percent by which a beast raises the awards of its trial. */
function get_tm_add(id: number, star: number): number {
  const beast = ApiTool.getAPINode('GUARD', { id })
  return beast ? Number(gift_of(beast, star)[0]) || 0 : 0
}

/**
 * By how many percent her beasts have raised each of the awards that they add to a trial's: one of each beast, or several of the
 * last. What beasts find in the incense trial is no share.
 */
export function trial_percents(trial: number, owned: Readonly<Record<string, { star: number }>>) {
  const beasts = trial === INCENSE_TRIAL ? [] : (ApiTool.getAPINodes('GUARD', { taimiao_test_id: trial }) ?? [])
  const percents = beasts.flatMap(({ id }) => {
    const star = owned[id]?.star
    return star ? get_tm_add(id, star) : []
  })
  return (place: number): number | undefined => percents[place] ?? percents.at(-1)
}

/** What a beast of this star adds to the awards of its trial, which count so many times: a share of each, or of silver and incense. */
export function trial_gifts(
  { type, drop_group }: Row<'TAIMIAOTESTSTAGE'>,
  beast: number,
  star: number,
  factor: number,
): AwardEntry[] {
  const percent = get_tm_add(beast, star)
  const shares = awards
    .get_award(drop_group)
    .map((drop) => ({ ...drop, num: Math.round((drop.num * factor * percent) / 100) }))
  if (type !== INCENSE_TRIAL) return shares
  return [...shares.slice(0, 1), { type: itemtype.ITEM, id: INCENSE, num: star * factor }]
}

/** What a beast does in battle at a star, in words. */
export const skill_text = ({ skill_name, skill_group }: Row<'GUARD'>, star: number): string =>
  `${skill_name}${star}${Lang.zbaohc09}：${at_star(skill_group, star)}`

/** What a beast is there for, in a word. */
export const get_zyt = (id: number): string => Lang.guard_roles[id - 1] ?? ''

/** The examiner's sentences: trials with equally many tries share one. */
function examiner_text(template: string, cell: string): string {
  const names = new Map<number, string[]>()
  for (const [type, tries] of tries_in(cell)) {
    const name = ApiTool.getAPINode('TAIMIAOTEST', { id: type })?.name.slice(0, 2) ?? ''
    names.set(tries, [...(names.get(tries) ?? []), name])
  }
  return [...names].map(([tries, trials]) => texts.format(template, trials.join('/'), tries)).join('，')
}

/** What a beast gives at a star, in words; with `zy` after its role. */
export function get_tmzy(id: number, star: number, { zy = false } = {}): string {
  const template: string = Lang.guard07[id - 1]
  const beast = ApiTool.getAPINode('GUARD', { id })
  if (!template || !beast) return Lang.wu
  const gift = gift_of(beast, star)
  const text = id === EXAMINER ? examiner_text(template, String(gift[0])) : texts.format(template, ...gift)
  return zy ? `${get_zyt(id)}${texts.format(Lang.guard32, star)}：${text}` : text
}
