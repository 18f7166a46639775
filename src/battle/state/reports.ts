/** What follows the end of a battle: its report to the server, or the result of a replay. */
import { battle_mode } from '#core/battle/battle_mode'
import { Combat } from '#core/battle/Combat'
import { role_type } from '#core/battle/enums'
import { check_mode } from '#core/battle/modes'
import type { RoleRecord } from '#core/battle/record'
import { tell_fight_view } from '#core/battle/scene'
import { retrv } from '#core/facade/proxies'
import { row_of } from '#core/facade/rows'
import { oz_log } from '#core/log'
import { fight_result_type } from '#core/names/battle-scene'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { first_asked, NetLoader } from '#core/net/NetLoader'
import { type Known, type NetRequest, succeeded } from '#core/net/order'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { state_changed } from '#core/views/changed'
import { leave_battle } from '#stage/state/settling'
import { type SkipResult, skip_result, wrong_damage } from '../sim/result'
import { get_team_info, signOf } from '../sim/roles/table'
import type { Battle, Result } from '../sim/state'
import { get_jjc_result_info } from './arena_log'
import { type BattleResult, leave_result } from './battle_result'
import { has_won, is_own, own_camp, own_results } from './outlook'
import { type Setback, setback_of } from './setback'

/** One of the player's units, and the damage that it has dealt. */
export interface Fighter {
  record: RoleRecord
  damage: number
}

/** The battle that has ended in the open scene. */
export interface Ended {
  /** In the order in which they stood. */
  fighters: Fighter[]
  /** Of each fight of the three-team arena. */
  waves_result: Result[]
  setback?: Setback | undefined
}

/** How battles of a mode are reported: an entry of `reports` in a feature file. */
export interface Report {
  /** The request; `fields` may give another one. */
  readonly t: string
  /** The whole battle goes along, to be seen again. */
  readonly kept?: true
  /** What it has beyond the fields that all reports have. */
  fields?(b: Battle, counts: SkipResult): object
}

const SHOWN: readonly unknown[] = [role_type.hero, role_type.zhuzhan, role_type.yao]

let ended: Ended | undefined
/** The result that she has left to watch its battle again. */
let waiting: BattleResult | undefined
/** The report of the open scene's battle. */
let report: NetRequest | undefined

export const last_battle = (): Ended | undefined => ended

/** Where several teams fight one after the other, she may have had none for the last fight: those of the latest that she had. */
function earlier_fighters(b: Battle): Fighter[] {
  const side = own_camp(b.rec)
  const teams = [b.rec, ...(b.rec.waves_info ?? [])].map(({ hero_data }) => Object.values(hero_data[side] ?? {}))
  const fight = teams.findLastIndex((team) => team.length)
  return (teams[fight] ?? []).map((record, place) => ({
    record,
    damage: b.log_info[fight]?.damage_info[signOf(side) * (place + 1)] ?? 0,
  }))
}

function fighters_of(b: Battle): Fighter[] {
  const last = b.order
    .filter((id) => is_own(b, id))
    .flatMap((id) => {
      const record = b.roles[id]?.hero_info ?? get_team_info(b, id).die_info[id]?.record
      return record && SHOWN.includes(record.roletype) ? { record, damage: b._dmg_info[id] ?? 0 } : []
    })
  return last.length ? last : earlier_fighters(b)
}

function send(request: NetRequest, known = first_asked()): void {
  const offer_again = (again?: Known): void =>
    fronts.ask_first(Lang.result_unsent, () => send(request, again), {
      setqueding: Lang.result_resend,
      setquxiao: Lang.result_leave,
      cancel: leave_battle,
    })
  const cb = (reply?: { ret?: number }): void => {
    if (report !== request) return
    if (succeeded(reply)) tell_fight_view('settled')
    // Without an answer it may have been settled, which its id tells the server. To a refused id it only repeats itself.
    else offer_again(reply ? undefined : known)
  }
  NetLoader.GET_OZ_LOADER({ type: 'net', param: request, known, cb })
}

function check_replay(b: Battle): void {
  const { damage_info, id } = b.rec
  const wrong = damage_info && wrong_damage(b, damage_info as Record<string, string>)
  if (wrong) oz_log(`回放伤害不一致${id ?? ''}: ${JSON.stringify([damage_info, b._dmg_info])}`, 'error')
}

/** The scene's battle is over. */
export function send_finish_msg(b: Battle): void {
  const again = waiting
  const counts = skip_result(b, own_camp(b.rec))
  waiting = undefined
  if (again) {
    fronts.pop_view('FightResult2View', again)
    return
  }
  const fighters = fighters_of(b)
  ended = { fighters, waves_result: own_results(b), setback: setback_of(b) }
  Combat.skip_result = counts
  const { mode, huifang, stage_data: { testf, act_id, battle_id } = {} } = b.rec
  const dealt = Object.entries(b._dmg_info).reduce((sum, [id, damage]) => sum + (is_own(b, Number(id)) ? damage : 0), 0)
  const told = { sl: has_won(b) ? 'succ' : 'fail', stage: b.stage_id, damage: b.boss_damage || dealt }
  const row = row_of('reports', mode)
  if (huifang) check_replay(b)
  if (huifang || testf || !row) {
    show_huifang({ mode, ...told, name: b.stage_info.name })
    return
  }
  const named = Object.entries({ act_id, battle_id }).filter(([, value]) => value !== undefined)
  report = {
    t: row.t,
    ...told,
    round: counts.round,
    die_num: counts.die_num,
    ...Object.fromEntries(named),
    ...(row.kept && { detail: JSON.stringify(get_jjc_result_info(b)) }),
    ...row.fields?.(b, counts),
  }
  Combat.last_fight_msg = report
  send(report)
}

function guild_trial(stage = 0): BattleResult {
  const row = ApiTool.getAPINode('GHTLSTAGE', { id: stage })
  const boss = row && ApiTool.getHeroHouGongNode({ id: row.head_id })?.hero_name
  return { name: texts.format(Lang.uniontrail14, boss ?? ''), bosshp: row?.HP, need_arr: [fight_result_type.jzjiesuan] }
}

function sections({ mode = battle_mode.fuben, stage }: BattleResult): BattleResult {
  if (mode === battle_mode.jgsl) return { need_arr: [fight_result_type.jzjiesuan] }
  if (mode === battle_mode.ghDungoen) return guild_trial(stage)
  if (mode === battle_mode.nhjjc)
    return { notice: OZ_NOTICE.CS_GET_DATA, sdata: { t: OZ_NETS.CS_NHJJC_LIST }, add_rank: 0 }
  if (check_mode(mode, 'rebellious_raid|wsf')) return { need_arr: [fight_result_type.jiesuan], testf: true }
  return mode === battle_mode.tower ? {} : { need_arr: [fight_result_type.replay] }
}

/** Shows the result of a battle that the server does not settle. */
function show_huifang(result: BattleResult): void {
  if (result.mode === battle_mode.tower) {
    state_changed()
    fronts.close_pop('JJCQueAlert')
    if (result.sl === 'succ') {
      report = { t: OZ_NETS.CS_TOWER_SZ, stage: result.stage }
      send(report)
      return
    }
  }
  fronts.pop_view('FightResult2View', { ...result, ...sections(result), huifang: true })
}

/** The scene plays its battle once more; then this result comes back. */
export function watch_again(result: BattleResult): void {
  waiting = result
  tell_fight_view('inhuifang')
}

/** The scene has closed, however far its battle had come. */
export function battle_left(): void {
  const unseen = waiting
  const was_series = !!retrv('FubenProxy').auto_tz_info
  ended = waiting = report = undefined
  retrv('FubenProxy').dismiss_supporter()
  retrv('FubenProxy').end_auto_tz()
  if (unseen) leave_result(unseen)
  // Only the last result of a series is left by a tap, and tells what the battles have brought.
  else if (was_series) retrv('DataProxy').check_module_open()
}
