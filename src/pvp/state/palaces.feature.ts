/*
 * Connects the season of the palaces, its trial and the challengers' mode to the client. Replies
 * in `command` go to methods of one JingJiProxy, joined in `state` from three objects, and the
 * reports after a battle read their fields back from that proxy, from FubenProxy or from the
 * battle itself. So the opponent must have been stored before the battle ends.
 */
import { challenger_left } from '#battle/state/duel'
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { OZ_NETS } from '#core/names/nets'
import { ChallengerMode } from './arena/ChallengerMode'
import { Palaces } from './arena/Palaces'
import { Trial } from './arena/Trial'
import { PALACE_GIFTS } from './palace_rules'

/**
 * Types only; the objects that carry these methods are joined in `state` below, and the two lists
 * must agree.
 */
declare module './JingJiProxy' {
  interface JingJiProxy extends Palaces, Trial, ChallengerMode {}
}

const arena = () => retrv('JingJiProxy')

export const feature: Feature = {
  reports: {
    [battle_mode.kfjjc]: {
      t: OZ_NETS.CS_KFJJC_FIGHT_JS,
      kept: true,
      fields() {
        // Four fields are picked by name, so whatever else is kept about the opponent stays out of
        // the request.
        const { palace_id, position, type, to_id } = arena().kfjjc_cur_enemy
        return { palace_id, position, type, to_id }
      },
    },
    [battle_mode.kfjjcpve]: { t: OZ_NETS.CS_KFJJC_PVE_TZ, fields: () => ({ type: 0 }) },
    [battle_mode.kfjjc_jht]: {
      t: OZ_NETS.CS_KFJJC_JH_FIGHT_JS,
      // The opponent comes from FubenProxy and not from `kfjjc_cur_enemy`, while `hp` is worked
      // out from the battle just fought.
      fields: (b) => ({ to_id: retrv('FubenProxy').pvp_id, hp: challenger_left(b) }),
    },
  },
  challenges: {
    [battle_mode.kfjjcpve]: { tables: ['KFJJCPVE'] },
  },
  state: {
    JingJiProxy: () => join({}, new Palaces(), new Trial(), new ChallengerMode()),
  },
  // Adds to a list that UnionProxy owns; run twice, it would enter the channel twice.
  start: () => void retrv('UnionProxy').gift_channels.push(PALACE_GIFTS),
  command: {
    [OZ_NETS.SC_KFJJC_MAIN]: (reply) => arena().kfjjc_main_cb(reply),
    [OZ_NETS.SC_KFJJC_FRESH]: (reply) => arena().kfjjc_fresh_cb(reply),
    // Entering a palace and asking for one are answered alike, so a change in `kfjjc_palace`
    // touches both.
    [OZ_NETS.SC_KFJJC_ENTER]: (reply) => arena().kfjjc_palace(reply),
    [OZ_NETS.SC_KFJJC_PALACE]: (reply) => arena().kfjjc_palace(reply),
    [OZ_NETS.SC_KFJJC_FIGHT_INFO]: (reply) => arena().kfjjc_fight_info(reply),
    [OZ_NETS.SC_KFJJC_FIGHT]: (reply) => arena().kfjjc_fight_check(reply),
    [OZ_NETS.SC_KFJJC_FIGHT_JS]: (reply) => arena().kfjjc_fight_cb(reply),
    [OZ_NETS.SC_KFJJC_FIGHT_YJ]: (reply) => arena().kfjjc_fight_yj(reply),
    [OZ_NETS.SC_KFJJC_CLEAR_CD]: (reply) => arena().kfjjc_clear_cd(reply),
    [OZ_NETS.SC_KFJJC_USE]: (reply) => arena().kfjjc_buycishu_cb(reply),
    [OZ_NETS.SC_KFJJC_LXDL_AWARD]: (reply) => arena().lq_lxdl_award(reply),
    [OZ_NETS.SC_KFJJC_LOG]: (reply) => arena().show_palace_log(reply),
    [OZ_NETS.SC_KFJJC_UNION_LOG]({ list }) {
      // A reply without a list leaves the old log standing, but an empty list is truthy and does
      // replace it.
      if (list) arena().kfjjc_union_log = list
    },

    [OZ_NETS.SC_KFJJC_PVE_MAIN]: (reply) => arena().take_trial(reply),
    [OZ_NETS.SC_KFJJC_PVE_LQ]: (reply) => arena().kfjjc_pve_lq(reply),
    [OZ_NETS.SC_KFJJC_PVE_TZ]: (reply) => arena().kfjjc_pve(reply),

    [OZ_NETS.SC_KFJJC_JHMAIN]: (reply) => arena().kfjjc_jhmain(reply),
    [OZ_NETS.SC_KFJJC_JHTSX]: (reply) => arena().kfjjc_jh_tsx(reply),
    [OZ_NETS.SC_KFJJC_JH_INFO]: (reply) => arena().kfjjc_jh_info(reply),
    [OZ_NETS.SC_KFJJC_JH_FIGHT_JS]: (reply) => arena().kfjjc_jh_fight_cb(reply),
  },
}
