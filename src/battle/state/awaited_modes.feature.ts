/** Lineup alerts of modes whose features are not written yet. Whoever writes one takes its row to a file of its own. */
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { find_proxy } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { clock } from '#core/tools/clock'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { players } from '#core/tools/players'
import { times } from '#core/tools/times'
import { blood_line, type Challenge, type ChallengeRules, type Refusal } from './challenges'

/**
 * Supplies the challenge rules of several modes, which the lineup alert looks up by mode. The
 * refusal functions test their conditions from top to bottom and the first that applies decides
 * what she is told, so the order of the lines sets which reason wins. They return a text to be
 * shown, false when no further text is wanted, and undefined when she may fight. Nothing is kept
 * here: proxies, clock and items are read anew at each call.
 */
const SUNDAY = 7
const DAWN = 5
const on_sunday = (): boolean => times.check_time_zone(SUNDAY, 0, 24)
const guild_rests = (): boolean => on_sunday() || clock.check_time_zone2(0, DAWN)
/**
 * A missing proxy counts as not having just joined, and `no_battle` has no effect here once
 * `first_enter` is set.
 */
const just_joined = (): boolean => !!find_proxy('UnionProxy')?.no_battle && !find_proxy('UnionProxy')?.first_enter

function guild_trial({ testf }: Challenge): Refusal {
  // A trial run passes before any other check, so neither the day nor the guild can refuse it.
  if (testf) return undefined
  const { no_battle, num = 0 } = find_proxy('UnionProxy')?.uniontl_cd ?? {}
  if (guild_rests()) return Lang.shilain39
  if (no_battle) return Lang.uniontrail29
  // With at least one left she may fight at once; only at 0 does the code go on to the alert.
  if (num >= 1) return undefined
  if (!fronts.get_tishi('jiazu_jzsl_lxdl')) return Lang.uniontrail25
  fronts.pop_view('UnionTrialLxdlAlert')
  // The alert has just been opened, so false stops the fight without a floating text over it.
  return false
}

function puppet_trial(): Refusal {
  // Missing info counts as 0 for both numbers, which refuses the fight. With `gh_res` 0 and
  // `num_res` 3 the answer is `jiguantz05`, since the first is tested before the second.
  const { gh_res = 0, num_res = 0 } = find_proxy('UnionProxy')?.union_puppet_info ?? {}
  if (just_joined()) return Lang.uniontrail29
  if (guild_rests()) return Lang.jiguantz04
  if (gh_res < 1) return Lang.jiguantz05
  return num_res < 1 ? Lang.jiguantz06 : undefined
}

function counter_raid({ id }: Challenge): Refusal {
  const arena = find_proxy('JingJiProxy')
  const stage = arena?.kfjjc4_get_stage_info?.(id)
  if (just_joined()) return Lang.uniontrail29
  // Both parts must hold for a refusal: with `res_num` 0 and `cold_time` 100 she is refused at
  // `s_time` 90 but passes this line at 100.
  if (!stage || (stage.res_num <= 0 && stage.cold_time > clock.s_time)) return Lang.kfjjc453
  if ((arena?.kfjjc4_today_num ?? 0) >= players.get_vip_limit('counter_insurgency_limit')) return Lang.kfjjc444
  return get_item_num(OZ_ITEM.pzs) < 1 ? Lang.kfjjc445 : undefined
}

/** The feature judges, and tells her why not. */
const ask = (allowed: () => boolean | undefined): ChallengeRules => ({ refusal: () => (allowed() ? undefined : false) })

/**
 * The modes that use `ask` are refused when their proxy or its check is missing, because undefined
 * is treated like false there.
 */
export const feature: Feature = {
  challenges: {
    [battle_mode.ghDungoen]: { refusal: guild_trial, preview: true, tables: ['GHTLSTAGE', 'GHTLBATTLE'] },
    [battle_mode.jgsl]: { refusal: puppet_trial },
    [battle_mode.jiuwu]: { ...blood_line, start: OZ_NETS.CS_JMWJ_FIGHT },
    [battle_mode.rebellious_raid]: { refusal: counter_raid },
    [battle_mode.asurapve]: { start: OZ_NETS.CS_ASURA_PVE, sweep: OZ_NETS.CS_ASURA_PVEYJ },
    [battle_mode.wsf]: ask(() => find_proxy('WSFProxy')?.check_tz?.()),
    [battle_mode.xbs]: { ...ask(() => find_proxy('XBSProxy')?.check_xbs_tz?.()), start: OZ_NETS.CS_XBS_FIGHT_START },
    [battle_mode.xbsl]: ask(() => find_proxy('XBSProxy')?.check_xlsl_tz?.()),
    [battle_mode.cbtmb]: ask(() => find_proxy('CbtuProxy')?.check_mb_tz?.()),
    [battle_mode.shty]: ask(() => find_proxy('ActyZXSYProxy')?.check_shty_tz?.()),
  },
}
