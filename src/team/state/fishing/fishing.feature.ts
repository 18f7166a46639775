/*
 * Ties the fishing event into the program. One TeamFishProxy is joined from Pond, Lake and Wishes,
 * and the server's answers are handed to its methods, except for the ranking, which goes to
 * show_ranking. Entering the event leads to the pond, to a team room or to a message, depending on
 * her room and the run. A fight with the lake's boss is first checked by refusal and then reported
 * with the fields given here; its answer comes back to on_tzhy_cb. Changes in the bag and the
 * energy timer also end in the proxy.
 */
import { type ActyTimeItem, is_over, why_ended } from '#activity/state/entry'
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { tries_counters } from '#core/tools/tries'
import { show_ranking } from '../ranking'
import { Lake } from './Lake'
import { Pond } from './Pond'
import { BAIT, DRAGON_BALLS, FISH_GIFTS, FISHING } from './rules'
import { WISHES, Wishes } from './Wishes'

/**
 * Only tells the types that the proxy has the members of all three classes; the objects themselves
 * are joined under state below. A class added in one place must be added in the other.
 */
declare module '../TeamFishProxy' {
  interface TeamFishProxy extends Pond, Lake, Wishes {}
}

const fishing = () => retrv('TeamFishProxy')

/** Rods that are bought, as things of the bag. */
const BOUGHT_RODS = [89_201, 89_202]

/** How the event stands for her. It may have been refused as long as only the page asked for it. */
const STANDING = [{ t: OZ_NETS.CS_ZDDY_INIT }, ...WISHES] as const

/** A pond whose time is over waits until she has seen what was caught there, also when the event has ended meanwhile. */
function enter(run: ActyTimeItem, running: boolean): void {
  const { cur_room_id, room_cd, fish_param } = fishing()
  // A room without a known end time counts as over, because 0 is never later than the clock. This
  // is tested first, so neither an ended run nor one that is not running hides the catch.
  const room_over = !!cur_room_id && (room_cd?.end_time ?? 0) <= server_clock.s_time
  if (room_over) fronts.scene_change('FishScreen', fish_param)
  else if (is_over(run)) fronts.float(Lang.hd147)
  else if (!running) fronts.float(Lang.getway02?.[FISHING] ?? (Lang.acty_name?.[FISHING] ?? '') + Lang.getway06)
  else if (cur_room_id) fishing().on_teamfish_join_room_agin()
  else fronts.scene_change('TeamFishScreen', { ...fish_param, net: STANDING })
}

export const feature: Feature = {
  state: { TeamFishProxy: () => join({}, new Pond(), new Lake(), new Wishes()) },
  command: {
    [OZ_NETS.SC_ZDDY_INIT]: (reply) => fishing().init_zddy(reply),
    [OZ_NETS.SC_ZDDY_FRESH_NL]: (reply) => fishing().on_fresh_nl_cb(reply),
    [OZ_NETS.SC_ZDDY_PAO]: (reply) => fishing().on_pao_cb(reply),
    [OZ_NETS.SC_ZDDY_SHOU]: (reply) => fishing().on_shou_cb(reply),
    [OZ_NETS.SC_ZDDY_RANK]: (reply, { request }) => show_ranking(reply, request),
    [OZ_NETS.SC_ZDDY_JIESUAN]: (reply) => fishing().on_jiesuan_cb(reply),
    [OZ_NETS.SC_ZDDY_ROD_INFO]: (reply) => fishing().on_rod_info_cb(reply),
    [OZ_NETS.SC_ZDDY_USE_ROD]: (reply) => fishing().on_rod_use(reply),
    [OZ_NETS.SC_ZDDY_AUTO_ROD]: (reply) => fishing().on_auto_rod_cb(reply),
    [OZ_NETS.SC_ZDDY_USE_ITEM]: (reply) => fishing().on_use_item_cb(reply),
    [OZ_NETS.SC_ZDDY_AVG_AWARD]: (reply) => fishing().on_avg_award_cb(reply),
    [OZ_NETS.SC_ZDDY_ZHHY]: (reply) => fishing().on_zhhy_cb(reply),
    [OZ_NETS.SC_ZDDY_TZHY]: (reply) => fishing().on_tzhy_cb(reply),
    [OZ_NETS.SC_ZDDY_YZ_LIST]: (reply) => fishing().on_yz_list_cb(reply),
    // The request goes along because on_yz_log_cb takes from it which of the two logs this is.
    [OZ_NETS.SC_ZDDY_YZ_LOG]: (reply, { request }) => fishing().on_yz_log_cb(reply, request),
    [OZ_NETS.SC_ZDDY_LQHY]: (reply) => fishing().on_lqhy_cb(reply),
    [OZ_NETS.SC_ZDDY_QY_MAIN]: (reply) => fishing().on_qy_main_cb(reply),
    [OZ_NETS.SC_ZDDY_QY]: (reply) => fishing().on_qy_cb(reply),
    [OZ_NETS.SC_ZDDY_QY_ADDRESS]: (reply) => fishing().on_qy_address_cb(reply),
  },
  events: [
    {
      acts: [FISHING],
      tables: ['FISHDROP', 'FISHAWARD', 'FISHEQUIP', 'FISHAVG'],
      asks: () => STANDING,
      at_once: [FISHING],
      enter,
    },
  ],
  reports: {
    [battle_mode.dytz]: {
      t: OZ_NETS.CS_ZDDY_TZHY,
      fields: () => {
        // cur_yz_data alone decides whose boss is meant, here and in refusal, so it has to be
        // undefined when she fights for herself. Then to_user_id is 0 and the stage is her own
        // cur_stage; otherwise both come from the friend.
        const { cur_yz_data, cur_stage } = fishing()
        const stage_id = cur_yz_data?.stage_id ?? cur_stage
        // num is also the ceiling that on_tzhy_cb sets for cishu, so this report counts as one
        // fight at most.
        return { act_id: FISHING, to_user_id: cur_yz_data?.user_id ?? 0, stage_id, num: 1, type: 0 }
      },
    },
  },
  challenges: {
    [battle_mode.dytz]: {
      // Undefined lets the fight begin, a text stops it. The end of the event comes before the
      // lack of fights. With a friend chosen and assist_num at 0 she gets text 4, even if she has
      // fights left for her own boss.
      refusal() {
        const { cur_yz_data, assist_num, challenge_num } = fishing()
        const ended = why_ended(FISHING)
        if (ended) return ended
        return (cur_yz_data ? assist_num : challenge_num) > 0 ? undefined : Lang.fishtz25[cur_yz_data ? 4 : 3]
      },
    },
  },
  things: [
    { ids: BOUGHT_RODS, changed: () => fronts.cs_data({ t: OZ_NETS.CS_ZDDY_ROD_INFO }) },
    { ids: DRAGON_BALLS, changed: () => fishing().check_dragon_tishi() },
    { ids: [BAIT], changed: () => fishing().check_tz_tishi() },
  ],
  start() {
    retrv('UnionProxy').gift_channels.push(FISH_GIFTS)
    // Each kind of bought fight has its own item, and the counter set for that item brings the
    // number to Lake's bought.
    tries_counters.set(OZ_ITEM.hytzcs, (num) => fishing().bought('own', num))
    tries_counters.set(OZ_ITEM.hyyzcs, (num) => fishing().bought('help', num))
  },
  timers: {
    // auto_cb waits for the next point and asks the server for the energy, which arrives through
    // on_fresh_nl_cb.
    [auto_type.ncnl]: (due) => fishing().auto_cb(due),
  },
}
