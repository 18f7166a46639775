import { table_act } from '#activity/state/reruns'
import { get_hero } from '#core/battle/lookup'
import type { Id } from '#core/Main'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { CONFIGURED, config_of, FEATURED, source_of } from './featured'

/** The container runs the activity that it is named for, and all since that other one. Those before have records of their own. */
const FIRST_CONTAINED = 139
const CONTAINED_SINCE = 178

/** Of its heroes she chooses one to draw for. */
export const CHOICE_ACT = 91
/** Its draws bring things that can be mixed. */
export const MIXING_ACT = 78

/** Whatever the tables, the texts or this code know: a schedule may bring any of them. */
export const blood_acts = (): number[] => [
  ...new Set([
    ...ApiTool.getAPI('BLOODHERO').map(({ act_id }) => act_id),
    ...Object.keys(Lang.actyblood25 ?? {}).map(Number),
    ...CONFIGURED,
  ]),
]
export const is_blood_act = (act: Id): boolean => blood_acts().includes(Number(act))

/** Does it repeat an earlier one? Then it has a record of its own, and payments earn nothing in it. */
export const is_rerun = (act: Id): boolean => source_of(Number(act)) !== undefined

/** Of a blood line: does the container run it? Any whose story goes by phases is there, too. */
export function is_contained(act: Id): boolean {
  const since = Number(act) === FIRST_CONTAINED || Number(act) >= CONTAINED_SINCE
  return !is_rerun(act) && (since || !!Lang.acty7532?.[`${act}_1`])
}

const WITH_TASKS = 2

/** Those have tasks in place of awards for each day. */
export const has_tasks = (act: Id): boolean =>
  is_rerun(act) || is_contained(act) || config_of(Number(act)).xltype === WITH_TASKS

/** Of which items a draw takes one, by pool. */
export function tokens_of(act: Id): number[] {
  const row = ApiTool.getAPINode('BLOODHERO', { act_id: Number(act) })
  return row ? [row.equip_id, row.equip_id2].filter((item) => item > 0) : []
}

const VIP_LIMITS = ['buy_num', 'buy_num2'] as const

/** How many tokens of each pool she may buy a day. */
export function token_limits(act: Id, vip: number): number[] {
  const row = ApiTool.getAPINode('BLOODVIP', { act_id: table_act(act), vip })
  return VIP_LIMITS.map((column) => row?.[column] ?? 0)
}

/** Whom an activity offers. */
export function heroes_of(act: Id): number[] {
  const row = ApiTool.getAPINode('BLOODHERO', { act_id: Number(act) })
  return [
    ...(FEATURED[Number(act)] ??
      FEATURED[source_of(Number(act)) ?? 0] ??
      String(row?.hero_id ?? '')
        .split('|')
        .filter(Boolean)
        .map(Number)),
  ]
}

export const blood_line_of = (hero: number): number => ApiTool.getAPINode('HEROHOUGONG', { id: hero })?.wenhua ?? 0

/** The blood lines of these heroes, lowest first. */
export const blood_lines = (heroes: readonly number[]): number[] =>
  [...new Set(heroes.map(blood_line_of))].sort((a, b) => a - b)

/** These count as of one blood line, whosever their heroes are. */
const ONE_LINE = [233, 239]

/** No hero is chosen. */
export const NOBODY = -1
const BEST = 5

/**
 * Whom she draws for after a hero has come. Where two of one blood line are offered the other one is next, and then
 * nobody; the best are never sure.
 */
export function next_hero(act: Id, chosen: number, drawn: number): number {
  const heroes = heroes_of(act)
  const apart = blood_lines(heroes).length > 1 && !ONE_LINE.includes(Number(act))
  if (heroes.length < 2 || apart) return chosen
  const others = heroes.filter((hero) => hero !== drawn && get_hero(hero)?.Talent !== BEST)
  // Beside the best alone she would stay the next one for ever.
  if (!others.length && chosen === drawn && Number(act) !== CHOICE_ACT) return NOBODY
  return others.reduce((next, hero) => (next === NOBODY ? hero : NOBODY), chosen)
}

/** What the children of its blood lines gain while it runs, in percent. */
export const bonus_of = (act: Id): number =>
  (ApiTool.getAPINode('BLOODHERO', { act_id: Number(act) })?.xuetongup ?? 0) / 100

/** An activity favours a blood line for whoever has one of the heroes of that line whom it offers. */
export const favours = (act: Id, line: number, owns: (hero: number) => boolean): boolean =>
  bonus_of(act) > 0 && heroes_of(act).some((hero) => blood_line_of(hero) === line && owns(hero))

/** How many of the points that her children have brought count. */
export const most_child_points = (vip: number): number =>
  ApiTool.getAPINode('VIP', { id: vip })?.xuetongup_integral ?? 0
