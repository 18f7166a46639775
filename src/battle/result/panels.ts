/** The lines that the sheet of a result has, by what was fought. */
import { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { report_step } from '#core/guide/new_player'
import { fight_result_type } from '#core/names/battle-scene'
import { OZ_NOTICE } from '#core/names/notices'
import { acty_jindu } from '#core/names/player'
import { fb_mode } from '#core/names/stage'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { Label } from '#engine/text/Label'
import { styled } from '#ui/theme/styled'
import { type BattleResult, won } from '../state/battle_result'
import type { Ended } from '../state/reports'
import { rank_change, report_rows, settlement_rows, spoils_rows, three_fights, titled } from '../state/result_rows'
import { learners, listed_awards, player_filling } from '../state/settlement'
import { CaptionUI } from './CaptionUI'
import { DamageUI } from './DamageUI'
import { LearnersUI } from './LearnersUI'
import { line_of } from './lines'
import { PlayerExpUI } from './PlayerExpUI'
import { RankChangeUI } from './RankChangeUI'
import type { Line } from './Reveal'

/**
 * Gives the lines from top to bottom. Without an ended battle there are no damage bars.
 */
type Panel = (result: BattleResult, battle: Ended | undefined) => Line[]

/** So many damage bars stand beside other things. */
const BEST = 3

export const sentence = (text: string): Line =>
  Object.assign(styled(new Label(), 'line'), { text, textAlign: 'center' })

/**
 * toSorted leaves the fighters of the battle in their own order, and equal damage keeps that order
 * too.
 */
export const by_damage = (battle: Ended | undefined) => (battle?.fighters ?? []).toSorted((a, b) => b.damage - a.damage)

function damage_bars(battle: Ended | undefined, count?: number): Line[] {
  // Without a count slice keeps everybody. After sorting the first has dealt the most, and each
  // bar is measured against her: with 900, 600 and 300 the `most` of all three is 900.
  const fighters = by_damage(battle).slice(0, count)
  return fighters.map((fighter) => new DamageUI({ ...fighter, most: fighters[0]?.damage ?? 0 }))
}

function stage_name({ mode, stage, name }: BattleResult): string | undefined {
  // Only a stage battle with an id is looked up; otherwise, or when the table has no such row, the
  // name in the result serves.
  const row = mode === battle_mode.fuben && stage ? ApiTool.getStageNode({ id: stage }) : undefined
  return row ? `${retrv('FubenProxy').get_stage_number(row.id)} ${row.StageName}` : name
}

function caption(result: BattleResult): Line[] {
  const name = stage_name(result)
  return name ? [new CaptionUI({ name, stars: result.max })] : []
}

const fights = ({ mode }: BattleResult, battle: Ended | undefined): Line[] =>
  mode === battle_mode.nhjjc ? three_fights(battle?.waves_result).map(line_of) : []

const report: Panel = (result) => report_rows(result).map(line_of)

/** Who has not won a battle of her own is shown what helps her. */
const advice = (result: BattleResult): Line[] => (won(result) || result.huifang ? [] : [line_of({ type: 'loss' })])
const settlement: Panel = (result) => [...settlement_rows(result).map(line_of), ...advice(result)]

/**
 * Whoever watches a replay sees the damage bars where a fresh defeat has its advice.
 */
const defeat: Panel = (result, battle) => [
  ...caption(result),
  ...fights(result, battle),
  ...(result.huifang ? damage_bars(battle) : [line_of({ type: 'loss' })]),
  ...titled(Lang.uniontrail89, result.awards).map(line_of),
]

function count_progress({ mode, stage = 0 }: BattleResult): void {
  // False for other modes and undefined for an unknown stage; either way no notice goes out.
  const line = mode === battle_mode.fuben && ApiTool.getStageNode({ id: stage })?.Difficulty
  const type = line === fb_mode.hard ? acty_jindu.stage2 : acty_jindu.stage1
  if (line) Tools.notice(OZ_NOTICE.ACTY_JINDU, { type, value: stage })
}

/** So many learners stand beside each other. */
const ONE_ROW = 7

const stage: Panel = (result, battle) => {
  const all = learners(result, battle?.fighters.map(({ record }) => record) ?? [])
  const of_kind = (kind: role_type) => all.filter(({ record }) => record.roletype === kind)
  // Up to seven learners share one row, heroes first. From eight on, each kind has its own, and a
  // kind without learners gets no row.
  const teams = [of_kind(role_type.hero), of_kind(role_type.yao)]
  // A second row would push the awards out of sight.
  const rows = all.length > ONE_ROW ? teams : [teams.flat()]
  const awards = titled(Lang.uniontrail89, listed_awards(result)).map(line_of)
  const own_exp = !result.is_jqing && AppConfig.CURR_SCENE_ID !== 'HYDramaScreen'
  // Building this panel does more than make lines: a second call would report the step and the
  // progress again.
  report_step('step21')
  count_progress(result)
  return [
    ...caption(result),
    ...(own_exp ? [new PlayerExpUI(player_filling(result))] : []),
    ...rows.filter(({ length }) => length).map((row) => new LearnersUI(row)),
    ...(awards.length ? awards : [sentence(Lang.kstz01)]),
  ]
}

const victory: Panel = (result, battle) => {
  // A replay does not ask for a change of rank. Without one both names are undefined, and the line
  // is left out.
  const [before, now] = (!result.huifang && rank_change()) || []
  const spoils = result.huifang ? [] : spoils_rows(result)
  const lines = [
    ...(before && now ? [new RankChangeUI({ before, now })] : []),
    ...fights(result, battle),
    ...spoils.map(line_of),
  ]
  const awards = titled(Lang.uniontrail89, result.awards).map(line_of)
  // With two or more lines above there are no bars. Otherwise awards limit them: of five fighters
  // three are shown beside awards, and all five without. The caption does not count as a line.
  const bars = lines.length > 1 ? [] : damage_bars(battle, awards.length ? BEST : undefined)
  const all = [...lines, ...bars, ...awards]
  report_step('step20')
  return [...caption(result), ...(all.length ? all : [sentence(Lang.kstz01)])]
}

/** The first panel that fits. */
export function panel_of(result: BattleResult): Panel {
  const { need_arr = [], mode, sup, is_jqing, huifang } = result
  // What need_arr asks for comes before the question of who won, so a lost battle can still get a
  // report or a settlement; the settlement adds its own advice.
  if (need_arr.includes(fight_result_type.njs)) return report
  if (need_arr.includes(fight_result_type.jzjiesuan) || need_arr.includes(fight_result_type.jiesuan)) return settlement
  // From here on the battle is won. A lost replay has already gone to defeat.
  if (!won(result)) return defeat
  const of_stage = mode === battle_mode.fuben || mode === battle_mode.temple_test || sup || is_jqing
  // A supporter is enough for the stage panel, whatever the mode. A replay of a won stage gets the
  // victory panel, which neither counts progress nor shows experience.
  return of_stage && !huifang ? stage : victory
}
