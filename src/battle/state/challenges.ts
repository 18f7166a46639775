/** What the button of the lineup alert does, by mode. */
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { row_of } from '#core/facade/rows'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { cs_data } from '#core/net/NetLoader'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { texts } from '#core/tools/texts'
import { get_item_name } from '#core/tools/things'
import type { TextRun } from '#engine/text/look'
import { cost_row, in_race, SIDE_STORY_STAMINA } from '#stage/state/side_stories'

export interface Challenge {
  team_id: number
  /** By default that of the lineup. */
  mode?: battle_mode
  /** The stage, boss or side story. */
  id?: number
  cost?: { type: number; id: number; num: number; free?: number }
  tip_tf?: string | TextRun[]
  /** Sent in place of the challenge. */
  notice?: keyof NoticeBodies
  sdata?: unknown
  stage_id?: number
  battle_id?: number
  blood?: number[]
  act_id?: number
  /** Why a side story cannot be fought, whatever she has. */
  tz_ts?: string
  testf?: boolean
}

/** The text of a refusal; false for one that has been shown; nothing when she may fight. */
export type Refusal = string | false | undefined

/** The lineup alert of a mode: an entry of `challenges` in a feature file. */
export interface ChallengeRules {
  refusal?(challenge: Challenge): Refusal
  /** The request whose reply starts the battle, with the challenge's `id`; or what sends it. Without one it starts at once. */
  start?: string | ((challenge: Challenge) => void)
  sweep?: string | ((challenge: Challenge) => void)
  /** The battle may be tried for nothing. */
  preview?: true
  /** What the alert and the start read. */
  tables?: readonly string[]
  special_heroes?(id: number): Cell | undefined
}

/** Bosses who rage at a blood line. */
export const blood_line: ChallengeRules = {
  tables: ['JMWJBATTLE'],
  special_heroes: (id) => ApiTool.getAPINode('JMWJBATTLE', { id })?.special_hero_id,
}

export const rules_of = (mode: battle_mode): ChallengeRules => row_of('challenges', mode) ?? {}

/** May she fight now? If not, she has been told why. */
export function check_tz(challenge: Challenge, mode: battle_mode): boolean {
  const refusal = rules_of(mode).refusal?.(challenge)
  if (refusal) fronts.float(refusal)
  return refusal === undefined
}

function start({ cost, tip_tf, ...challenge }: Challenge, mode: battle_mode, auto_num = 0): void {
  fronts.close_pop('ActyJMWJQueenAlert')
  retrv('FubenProxy').start_pve_fight({ stage_id: challenge.id, ...challenge, mode, auto_num })
}

/** Fights, or asks the server for the fight or for a sweep. */
export function take_up(challenge: Challenge, mode: battle_mode, how: 'start' | 'sweep' = 'start'): void {
  const { notice, sdata, id } = challenge
  const way = rules_of(mode)[how]
  if (notice) fronts.notice(notice as 'FRESH_VIEW', sdata)
  else if (!check_tz(challenge, mode)) return
  else if (typeof way === 'function') way(challenge)
  else if (way) cs_data({ t: way, ...(id && { id }) })
  else start(challenge, mode)
}

/** So many battles of a side story, one after another. The thing that a battle costs can be bought at once. */
export function enter_fwp_battle(challenge: Challenge, count: number): void {
  const { id = 0, battle_id = 0, tz_ts } = challenge
  const [cost] = awards.get_award(cost_row(id, battle_id)?.cost)
  const short = !!cost && get_item_num(cost.id, cost.type) < cost.num
  if (tz_ts) fronts.float(tz_ts)
  else if (short && in_race(id)) fronts.float(Lang.fwp13)
  else if (short) {
    fronts.float(texts.format(Lang.growth_short, get_item_name(cost.type, cost.id)))
    fronts.pop_view('BuyAlertView', { param: { item: cost.id, c_n: cost.num } })
  } else if (cost || retrv('StoryProxy').fuben_free_num || retrv('DataProxy').check_tili(SIDE_STORY_STAMINA))
    start(challenge, battle_mode.fwp, count > 1 ? count : 0)
}
