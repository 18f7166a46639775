/*
 * Begins each new day on a page that stays open over midnight. The timer's notice raises the day
 * number, and after a random wait the page asks for today's purchases until it gets them. Then it
 * goes through the contests, her own data, her people and the places, and asks again mostly for
 * what is already loaded or open to her. The answers take the usual way through the handlers, so
 * nothing is reset here by hand.
 */
import { chance } from '#core/chance'
import { facade } from '#core/facade/facade'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { keep_asking } from '#core/net/NetLoader'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { open } from '#core/tools/open'
import { times } from '#core/tools/times'
import { clock } from '#engine/clock'
import { arena_act } from '#pvp/state/arena_acts'
import { DUEL_CHANNEL } from '#social/state/duels'
import { friend_list } from '#social/state/friends'
import { BOSS_CONTEST } from '#stage/state/bosses/contest_rules'

/** Not everybody asks at the same moment. */
const SPREAD = 30_000

/** Her heroes, her tasks and what each day gives her. */
function ask_own(): void {
  // These fields serve as signs that something has been loaded. What she has not opened yet is
  // left out, as its first look will bring the new day's state anyway.
  const { c_skill_info, pool_known } = retrv('HeroProxy')
  const { day_task_info, nhkq_data, qifu_data } = retrv('GameProxy')
  if (Object.keys(day_task_info).length) jumps.fresh_day_task()
  if (retrv('StoryProxy').fuben_info) fronts.cs_data({ t: OZ_NETS.CS_JQ_FUBEN })
  if (c_skill_info) fronts.cs_data({ t: OZ_NETS.CS_INIT_SKILL, skip: true })
  if (pool_known) fronts.cs_data({ t: OZ_NETS.CS_XUYUAN_INFO, skip: true })
  if (Object.keys(retrv('TradeProxy').trade_main_info).length) fronts.cs_data({ t: OZ_NETS.CS_TRADE_MAIN })
  if (nhkq_data) fronts.cs_data({ t: OZ_NETS.CS_NHKQ_INFO })
  // Tests an amount and not just whether data is there: with nothing paid today, there is nothing
  // for midnight to set back.
  if (qifu_data.pay_today) fronts.cs_data({ t: OZ_NETS.CS_RECHARGE_INFO, skip: true })
  if (retrv('SignProxy').sign_time) fronts.cs_data({ t: OZ_NETS.CS_SIGN_INFO, skip: true })
}

/** Her palace, her villa and her friends. */
function ask_people(): void {
  const { cur_type, type } = retrv('XqinProxy')
  const { lists, friend_gift_log } = retrv('FriendProxy')
  if (retrv('PalaceProxy').biaoji.length) fronts.cs_data({ t: OZ_NETS.CS_HOUGONG_INFO })
  // The request repeats the `type` that is stored beside `cur_type`, so the data that comes back
  // is for the one she looked at last.
  if (cur_type) fronts.cs_data({ t: OZ_NETS.CS_YXD_XQ_FZDATA, type })
  if (retrv('BieYuanProxy').by_data) fronts.cs_data({ t: OZ_NETS.CS_BIEYUAN_MAIN, skip: true })
  if (lists[friend_list.friends].total) fronts.cs_data({ t: OZ_NETS.CS_FRIEND_DATA })
  if (Object.keys(friend_gift_log).length) fronts.cs_data({ t: OZ_NETS.CS_FRIEND_BUY_LOG })
}

/** The places where she fights or plays by herself. */
function ask_places(): void {
  if (retrv('LueDuoProxy').get_ldd_buy_num) fronts.cs_data({ t: OZ_NETS.CS_LUEDUO_LDDZT })
  // Here the question is whether the function is open to her, not whether its data has been
  // loaded, so these requests go out even if she has not visited the place today.
  if (open.check_fun_open(MODULE_NAME.tmiao, false)) fronts.cs_data({ t: OZ_NETS.CS_TEMPLE_MAIN })
  if (open.check_fun_open(MODULE_NAME.huangyu, false)) fronts.cs_data({ t: OZ_NETS.CS_HY_MAIN })
  if (open.check_fun_open(MODULE_NAME.wsfang, false)) fronts.cs_data({ t: OZ_NETS.CS_WSF_MAIN })
  if (open.check_fun_open(MODULE_NAME.xbs, false)) fronts.cs_data({ t: OZ_NETS.CS_XBS_MAIN, skip: true })
  if (retrv('XBSProxy').patrol.boss) fronts.cs_data({ t: OZ_NETS.CS_XBSL_MAIN })
  retrv('JFSProxy').light_dot()
  if (retrv('JFSProxy').fuben_info.boss_id) fronts.cs_data({ t: OZ_NETS.CS_WLM_MAIN })
  // These two are asked for without any condition.
  for (const t of [OZ_NETS.CS_CBT_MAIN, OZ_NETS.CS_MIBAOCBT_MAIN]) fronts.cs_data({ t })
  if (open.check_fun_open(MODULE_NAME.horserace, false))
    for (const t of [OZ_NETS.CS_RACING_CISHU, OZ_NETS.CS_RACING_WGMS_MAIN]) fronts.cs_data({ t })
}

/** Arenas, contests and the events that count by day. */
function ask_contests(): void {
  const arenas = retrv('JingJiProxy')
  const { classic, empress } = arenas
  if (retrv('Acty2Proxy').acty_time) fronts.cs_data({ t: OZ_NETS.CS_ACTY_INFO })
  if (retrv('UnionProxy').lingtu_zl_rank.has_send.length)
    fronts.cs_data({ t: OZ_NETS.CS_JZSZ_RANK, secret: DUEL_CHANNEL })
  // An empty list stands for a contest that this page has not loaded, here and for the leaders and
  // rivals below.
  if (arenas.season(BOSS_CONTEST).servers.length) fronts.cs_data({ t: OZ_NETS.CS_WSF_QS_MAIN })
  arenas.renew_seasons()
  arenas.renew_duels()
  arenas.renew_brawl()
  // Unlike the lines around it, this hands the change of day to the proxy itself, and no condition
  // is checked here.
  retrv('Acty533Proxy').begin_day()
  if (classic.leaders.length) fronts.cs_data({ t: OZ_NETS.CS_JJC_FRESH })
  if (empress.leaders.length) fronts.cs_data({ t: OZ_NETS.CS_NHJJC_MAIN })
  if (arenas.contest().rivals.length) fronts.cs_data({ t: OZ_NETS.CS_JJCKF_MAIN })
  if (arenas.contest(arena_act.patrols).rivals.length)
    fronts.cs_data({ t: OZ_NETS.CS_XBS_SMKH_MAIN, act_id: arena_act.patrols })
}

/** What a new day changes beside the purchases, as far as this page has loaded it. The server says what it has become. */
function ask_rest(): void {
  // Runs as the follow-up of the question for today's purchases, so a page without a line at
  // midnight does not spend all these requests in vain; they wait until that question has been
  // answered.
  ask_contests()
  ask_own()
  ask_people()
  ask_places()
}

/** From now on each midnight of the server brings a new day. One that came early, by a clock that was ahead, comes again. */
function follow_days(): void {
  // The start of the last day that was begun here. With 0, the first midnight after loading counts
  // as new.
  let begun = 0
  facade.registerMediator({
    listNotificationInterests: () => [OZ_NOTICE.TIME_CHECK],
    handleNotification({ body }) {
      // The same notice is sent for other timers too; only the one for midnight matters here.
      if (body !== auto_type.zero) return
      const today = times.getTsByToday()
      // A clock that is ahead brings midnight early, and the true one follows with the same date.
      // `today` then equals `begun`, so the number rises once, from 25 to 26 and not to 27.
      if (today > begun) retrv('GameProxy').day_num++
      begun = today
      // Stands outside the condition on purpose of order: a repeated midnight must ask again,
      // because an answer to the early question may still describe the old day. The wait is below
      // 30 seconds and differs between players, which spreads the load on the server.
      clock.after(chance.below(SPREAD), () => keep_asking({ t: OZ_NETS.CS_BUY_INFO }, ask_rest))
    },
  })
}

export const feature: Feature = { start: follow_days }
