/*
 * Joins the season of day and night to the arenas' proxy. Its three battle modes each report their
 * result with a message of their own, and the server's replies go to methods of `DayAndNight`. The
 * fields of a report are computed by functions, from the battle or from what the proxy holds at
 * that moment. The start adds the season's gift channel and a counter for its refill item.
 */
import { lives_left, shares_left } from '#battle/state/lives'
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { scene_type } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { tries_counters } from '#core/tools/tries'
import { DayAndNight } from './arena/DayAndNight'
import { arena_act } from './arena_acts'
import { DAY_GIFTS } from './day_rules'
import { from_level } from './from_level'

declare module './JingJiProxy' {
  interface JingJiProxy extends DayAndNight {}
}

/**
 * Looked up at each use, so loading the module does not yet need the proxy.
 */
const arena = () => retrv('JingJiProxy')

export const feature: Feature = {
  seen: { acty181_first: 'JJCKuaFu3PVEHYLXScreen' },
  reports: {
    [battle_mode.dnpve]: { t: OZ_NETS.CS_KFJJC3_PVE_JS, fields: (b) => ({ blood: lives_left(b).join('|') }) },
    [battle_mode.dnpvp]: { t: OZ_NETS.CS_KFJJC3_PVP_JS, kept: true, fields: () => arena().night_report },
    [battle_mode.hylx]: {
      t: OZ_NETS.CS_KFJJC3_PVP2_JS,
      // Lives and shares are lists joined with "|", so their order tells whose value each one is.
      fields: (b) => ({ stage_id: b.stage_id, blood: lives_left(b).join('|'), gods: shares_left(b, 1).join('|') }),
    },
  },
  challenges: {
    [battle_mode.dnpve]: { start: OZ_NETS.CS_KFJJC3_PVE, tables: ['KFJJC3STAGE', 'KFJJCCSJJ'] },
  },
  state: { JingJiProxy: () => new DayAndNight() },
  start() {
    retrv('UnionProxy').gift_channels.push(DAY_GIFTS)
    // `times` here is the number handed to the counter, and `refilled` turns it into the answer.
    tries_counters.set(OZ_ITEM.hxhn, (times) => arena().refilled(times))
  },
  command: {
    // The place at the end asks for the main data from level 55 on; at 54 `too_early` gives a text
    // to float instead, and nothing is sent.
    [OZ_NETS.SC_KFJJC3_MAIN]: (reply) => arena().inti_kfjjc3_main(reply),
    [OZ_NETS.SC_KFJJC3_PH]: (reply) => arena().inti_kfjjc3_show(reply),
    [OZ_NETS.SC_KFJJC3_PVE]: (reply) => arena().init_kfjjc3_pve(reply),
    [OZ_NETS.SC_KFJJC3_PVE_JS]: (reply) => arena().kfjjc3_pve_cb(reply),
    [OZ_NETS.SC_KFJJC3_KSTZ]: (reply) => arena().kfjjc3_pve_yj(reply),
    [OZ_NETS.SC_KFJJC3_PVP]: (reply) => arena().kfjjc3_pvp_info(reply),
    [OZ_NETS.SC_KFJJC3_PVP_JS]: (reply) => arena().kfjjc3_pvp_cb(reply),
    [OZ_NETS.SC_KFJJC3_PVP_SX]: (reply) => arena().kfjjc3_pvp_sx(reply),
    [OZ_NETS.SC_KFJJC3_LQ]: (reply) => arena().kfjjc3_lq(reply),
    [OZ_NETS.SC_KFJJC3_PVP2_JS]: (reply) => arena().kfjjc3_pvp2_cb(reply),
    [OZ_NETS.SC_KFJJC3_ZYZ]: (reply) => arena().kfjjc3_zyz(reply),
  },
  places: {
    [scene_type.jjc_zylx]: from_level(arena_act.day_and_night, { t: OZ_NETS.CS_KFJJC3_MAIN }),
  },
}
