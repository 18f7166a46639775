/** What the button of the lineup alert does, by mode. */
import { battle_mode } from '#core/battle/battle_mode'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { cs_data } from '#core/net/NetLoader'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { clock } from '#core/tools/clock'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { players } from '#core/tools/players'
import { times } from '#core/tools/times'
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
type Refusal = string | false | undefined

interface Rules {
  refusal?(challenge: Challenge): Refusal
  /** Its reply starts the battle. Without one the battle starts at once. */
  start?: string
  sweep?: string
  /** The battle may be tried for nothing. */
  preview?: true
  /** What the alert and the start read. */
  tables?: readonly string[]
  special_heroes?(id: number): string | undefined
}

const SUNDAY = 7
const DAWN = 5
const on_sunday = (): boolean => times.check_time_zone(SUNDAY, 0, 24)
const guild_rests = (): boolean => on_sunday() || clock.check_time_zone2(0, DAWN)
const just_joined = (): boolean => !!find_proxy('UnionProxy')?.no_battle && !find_proxy('UnionProxy')?.first_enter

function guild_trial({ testf }: Challenge): Refusal {
  if (testf) return undefined
  const { no_battle, num = 0 } = find_proxy('UnionProxy')?.uniontl_cd ?? {}
  if (guild_rests()) return Lang.shilain39
  if (no_battle) return Lang.uniontrail29
  if (num >= 1) return undefined
  if (!fronts.get_tishi('jiazu_jzsl_lxdl')) return Lang.uniontrail25
  fronts.pop_view('UnionTrialLxdlAlert')
  return false
}

function puppet_trial(): Refusal {
  const { gh_res = 0, num_res = 0 } = find_proxy('UnionProxy')?.union_puppet_info ?? {}
  if (just_joined()) return Lang.uniontrail29
  if (guild_rests()) return Lang.jiguantz04
  if (gh_res < 1) return Lang.jiguantz05
  return num_res < 1 ? Lang.jiguantz06 : undefined
}

function event_boss(): Refusal {
  const { actboss_free, actboss_item = 0 } = retrv('Acty2Proxy')
  return actboss_free || get_item_num(actboss_item) > 0 ? undefined : Lang.actboss09
}

function counter_raid({ id }: Challenge): Refusal {
  const arena = find_proxy('JingJiProxy')
  const stage = arena?.kfjjc4_get_stage_info?.(id)
  if (just_joined()) return Lang.uniontrail29
  if (!stage || (stage.res_num <= 0 && stage.cold_time > clock.s_time)) return Lang.kfjjc453
  if ((arena?.kfjjc4_today_num ?? 0) >= players.get_vip_limit('counter_insurgency_limit')) return Lang.kfjjc444
  return get_item_num(OZ_ITEM.pzs) < 1 ? Lang.kfjjc445 : undefined
}

/** The feature judges, and tells her why not. */
const ask = (allowed: () => boolean | undefined): Rules => ({ refusal: () => (allowed() ? undefined : false) })

const BLOOD_LINE: Rules = {
  tables: ['JMWJBATTLE'],
  special_heroes: (id) => ApiTool.getAPINode('JMWJBATTLE', { id })?.special_hero_id,
}

const RULES: Partial<Record<battle_mode, Rules>> = {
  [battle_mode.ghDungoen]: { refusal: guild_trial, preview: true, tables: ['GHTLSTAGE', 'GHTLBATTLE'] },
  [battle_mode.jgsl]: { refusal: puppet_trial },
  [battle_mode.jiuwu]: { ...BLOOD_LINE, start: OZ_NETS.CS_JMWJ_FIGHT },
  [battle_mode.nianshou]: { ...BLOOD_LINE, refusal: event_boss },
  [battle_mode.rebellious_raid]: { refusal: counter_raid },
  [battle_mode.asurapve]: { start: OZ_NETS.CS_ASURA_PVE, sweep: OZ_NETS.CS_ASURA_PVEYJ },
  [battle_mode.wsf]: ask(() => find_proxy('WSFProxy')?.check_tz?.()),
  [battle_mode.xbs]: { ...ask(() => find_proxy('XBSProxy')?.check_xbs_tz?.()), start: OZ_NETS.CS_XBS_FIGHT_START },
  [battle_mode.xbsl]: ask(() => find_proxy('XBSProxy')?.check_xlsl_tz?.()),
  [battle_mode.cbtmb]: ask(() => find_proxy('CbtuProxy')?.check_mb_tz?.()),
  [battle_mode.shty]: ask(() => find_proxy('ActyZXSYProxy')?.check_shty_tz?.()),
  [battle_mode.fwp]: {
    tables: ['SSBATTLEADD', 'SSBATTLECOST', 'SSBATTLENEW', 'SSFBUFF', 'SSTEXT'],
    special_heroes: (type) => ApiTool.getAPINode('SSBATTLEADD', { type })?.special_hero_id,
  },
}

export const rules_of = (mode: battle_mode): Rules => RULES[mode] ?? {}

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
  const t = rules_of(mode)[how]
  if (notice) fronts.notice(notice as 'FRESH_VIEW', sdata)
  else if (!check_tz(challenge, mode)) return
  else if (t) cs_data({ t, ...(id && { id }) })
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
    fronts.float(Lang.uniontrail25)
    fronts.pop_view('BuyAlertView', { param: { item: cost.id, c_n: cost.num } })
  } else if (cost || retrv('StoryProxy').fuben_free_num || retrv('DataProxy').check_tili(SIDE_STORY_STAMINA))
    start(challenge, battle_mode.fwp, count > 1 ? count : 0)
}
