/** What follows the end of a battle: its report to the server, or the result of a replay. */
import { battle_mode } from '#core/battle/battle_mode'
import { Combat } from '#core/battle/Combat'
import { role_type } from '#core/battle/enums'
import { check_mode } from '#core/battle/modes'
import type { RoleRecord } from '#core/battle/record'
import { tell_fight_view } from '#core/battle/scene'
import { find_proxy, retrv } from '#core/facade/proxies'
import { oz_log } from '#core/log'
import { fight_result_type } from '#core/names/battle-scene'
import { lingyao_team } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { NetLoader, new_rid } from '#core/net/NetLoader'
import { type NetRequest, succeeded } from '#core/net/order'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { way } from '#spirit/state/catch_rules'
import { SLOTS } from '#stage/state/battle_setup/blood'
import { leave_battle } from '#stage/state/settling'
import { type SkipResult, skip_result, wrong_damage } from '../sim/result'
import type { Battle, Result } from '../sim/state'
import { get_jjc_result_info } from './arena_log'
import { type BattleResult, leave_result } from './battle_result'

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
}

interface Report {
  t: string
  /** What it has beyond the fields that all reports have. */
  fields?(b: Battle, counts: SkipResult): object
}

/** The tower keeps the monsters that this battle has not met as they were. A floor that has fallen has none. */
function tower_states(b: Battle, { team_info, monster_info = '{}' }: SkipResult): object {
  if (b.fight_result === 1) return { team_info }
  const stored = Object.entries(find_proxy('PickStarProxy')?.monster_data ?? {})
  const before = Object.fromEntries(stored.map(([place, { hp_prc, mp }]) => [place, `${hp_prc}|${mp}`]))
  return { team_info, monster_info: JSON.stringify({ ...before, ...JSON.parse(monster_info) }) }
}

/** What each boss of a side story has left, in the measure of its row. */
function boss_lives(b: Battle): object {
  const lives = SLOTS.map((slot) => {
    const role = b.roles[-slot]
    return role ? Math.ceil((Math.max(0, role.hp) / role.maxHp) * (role.hero_info.HP ?? 0)) : 0
  })
  return { type: b.stage_id, pro_blood: lives.join('|') }
}

const room = (b: Battle): object => ({ room_id: b.rec.stage_data?.room_id })
const stored = (b: Battle): object => ({ detail: JSON.stringify(get_jjc_result_info(b)) })
const logged = (b: Battle): object => ({ ...room(b), ...stored(b) })

const of_event = (): object => {
  const { check_acty_by_type, actboss_type } = retrv('Acty2Proxy')
  return { type: 1, act_id: check_acty_by_type(actboss_type) }
}

const of_list = (b: Battle): object => ({ pvp_id: retrv('FubenProxy').pvp_id, ...stored(b) })

const of_raid = (): object => ({
  many: 0,
  id: retrv('LueDuoProxy').lueduo_target?.data.user_id,
  zl: retrv('HeroProxy').get_fightPower({ team_id: lingyao_team.default }),
})

/** How the battles of a mode are reported. Those of a mode without a row are only shown. */
const REPORTS: Partial<Record<battle_mode, Report>> = {
  [battle_mode.fuben]: { t: OZ_NETS.CS_FUBEN_GET_AWARD },
  [battle_mode.zhuoyao]: { t: OZ_NETS.CS_ZHUOYAO_SELECTED, fields: () => ({ chose: way.fight }) },
  [battle_mode.temple_test]: { t: OZ_NETS.CS_TEMPLE_FB_FIGHT },
  [battle_mode.tower]: { t: OZ_NETS.CS_TOWER_JIESUAN, fields: tower_states },
  [battle_mode.nianshou]: { t: OZ_NETS.CS_ACTBOSS_FIGHT, fields: of_event },
  [battle_mode.towerjj]: { t: OZ_NETS.CS_TOWER_JJ_FIGHTJS, fields: of_list },
  [battle_mode.fwp]: { t: OZ_NETS.CS_JQ_FIGHTRES, fields: boss_lives },
  [battle_mode.zudui]: { t: OZ_NETS.CS_ZDTZ_FIGHT_UP, fields: room },
  [battle_mode.zdcm]: { t: OZ_NETS.CS_ZDTZ_FIGHT_UP, fields: room },
  [battle_mode.lueduo]: { t: OZ_NETS.CS_LUEDUO_RESULT, fields: of_raid },
  [battle_mode.cmpvp]: { t: OZ_NETS.CS_CMJJ_FIGHT_AWARD, fields: logged },
}

const SHOWN: readonly unknown[] = [role_type.hero, role_type.zhuzhan, role_type.yao]

let ended: Ended | undefined
/** The result that she has left to watch its battle again. */
let waiting: BattleResult | undefined
/** The report of the open scene's battle. */
let report: NetRequest | undefined

export const last_battle = (): Ended | undefined => ended

function fighters_of(b: Battle): Fighter[] {
  return b.order
    .filter((id) => id > 0)
    .flatMap((id) => {
      const record = b.roles[id]?.hero_info ?? b.side[1].die_info[id]?.record
      return record && SHOWN.includes(record.roletype) ? { record, damage: b._dmg_info[id] ?? 0 } : []
    })
}

function send(request: NetRequest, rid = new_rid()): void {
  const offer_again = (): void =>
    fronts.pop_view('AlertView', {
      param: Lang.result_unsent,
      setqueding: Lang.result_resend,
      setquxiao: Lang.result_leave,
      success: () => send(request, rid),
      cancel: leave_battle,
    })
  const cb = (reply?: { ret?: number }): void => {
    if (!succeeded(reply) && report === request) offer_again()
  }
  NetLoader.GET_OZ_LOADER({ type: 'net', param: request, rid, cb })
}

function check_replay(b: Battle): void {
  const { damage_info, id } = b.rec
  const wrong = damage_info && wrong_damage(b, damage_info as Record<string, string>)
  if (wrong) oz_log(`回放伤害不一致${id ?? ''}: ${JSON.stringify([damage_info, b._dmg_info])}`, 'error')
}

/** The scene's battle is over. */
export function send_finish_msg(b: Battle): void {
  const again = waiting
  const counts = skip_result(b)
  waiting = undefined
  if (again) {
    fronts.pop_view('FightResult2View', again)
    return
  }
  const fighters = fighters_of(b)
  ended = { fighters, waves_result: [...b.waves_result] }
  Combat.skip_result = counts
  const { mode, huifang, stage_data: { testf, act_id, battle_id } = {} } = b.rec
  const dealt = Object.entries(b._dmg_info).reduce((sum, [id, damage]) => sum + (Number(id) > 0 ? damage : 0), 0)
  const told = { sl: b.fight_result === 1 ? 'succ' : 'fail', stage: b.stage_id, damage: b.boss_damage || dealt }
  const row = REPORTS[mode]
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
    fronts.fresh_view(undefined, 'PickStarSZAlert')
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
  ended = waiting = report = undefined
  retrv('FubenProxy').dismiss_supporter()
  retrv('FubenProxy').end_auto_tz()
  if (unseen) leave_result(unseen)
}
