/** Side stories: stages of six bosses who keep their wounds. */
import { is_running } from '#activity/state/entry'
import { RACE } from '#activity/state/ranking/rules'
import type { Battle } from '#battle/sim/state'
import { lives_left } from '#battle/state/lives'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import type { Ours } from '#core/tables/rows/cells'
import { type AwardEntry, awards } from '#core/tools/awards'
import { lookup } from '#core/tools/lookup'

/** `blood`: the life that each boss of the stage has left; `purify_num`: all bosses defeated so far. */
export type SideStory = Replies['SC_JQ_FUBEN']['stageMsg'][number]

export const BOSSES_A_STAGE = 6
export const SIDE_STORY_STAMINA = 60
/** The one that is only for two. */
export const COMPANION_STORY = 12

export const story_row = (type: number) => ApiTool.getAPINode('SSTEXT', { type })
/** Where stories play whose tables name no place. */
const PLACES = ['palace', 'garden', 'study', 'theatre', 'street', 'camp']
export const place_of = ({ place }: { place: Ours<string> }, number: number): string =>
  place || (PLACES[number % PLACES.length] ?? '')

/** Whom it is about: by her name in the table, else the first hero whom it asks for. */
export const host_of = ({ host, hero_id }: Row<'SSTEXT'>): number => host || Number(String(hero_id).split('|')[0]) || 0

export const all_bosses = (type: number): number => BOSSES_A_STAGE * lookup.get_sidestory_max_stage(type)
export const is_complete = ({ type, purify_num }: SideStory): boolean => purify_num >= all_bosses(type)

export const cost_row = (type: number, stage: number): Row<'SSBATTLECOST'> | undefined =>
  ApiTool.getAPINodes('SSBATTLECOST', { type })?.find((row) => row.stage >= stage)

export const award_row = ({ type, stage }: SideStory): Row<'SSBATTLEAWARD'> | undefined =>
  ApiTool.getAPINodes('SSBATTLEAWARD', { type })?.findLast((row) => row.stage <= stage)

/** What the next challenge costs. Free ones spare only stamina. */
export function price_of({ type, stage }: SideStory, free: number): AwardEntry {
  const [item] = awards.get_award(cost_row(type, stage)?.cost)
  return item ?? { type: itemtype.TILI, id: 0, num: free > 0 ? 0 : SIDE_STORY_STAMINA }
}

/** What each boss has left after a battle, in the measure of its row. */
export const boss_lives = (b: Battle): object => ({ type: b.stage_id, pro_blood: lives_left(b).join('|') })

/** One of these opens it: blood lines, or else heroes. */
export function keys_of({ xuetong, hero_id }: Row<'SSTEXT'>): { lines: number[]; heroes: number[] } {
  const ids = (list: string): number[] => String(list).split('|').map(Number).filter(Boolean)
  return { lines: ids(xuetong), heroes: xuetong ? [] : ids(hero_id) }
}

/** Is a race through this side story being run? */
export function in_race(type: number): boolean {
  const run = retrv('Acty2Proxy').get_acty(RACE)
  return !!run && is_running(run) && Number(run.showExtra) === type
}

export const fund_dot = (type: number): string => `risk_story_fw_${type}_jijin`
