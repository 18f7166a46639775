/*
 * Connects the raids state to the rest of the client. Each reply of the server goes to a method of
 * the Raids object registered as LueDuoProxy, while the home entry and the SANCTION notice name
 * the requests that fetch its data. A battle in lueduo mode is reported with fields taken from
 * that same state and from the player's team.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import { lingyao_team } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { auto_type } from '#core/names/timers'
import './LueDuoProxy'
import { Raids } from './Raids'

const plunder = () => retrv('LueDuoProxy')

export const feature: Feature = {
  state: { LueDuoProxy: () => new Raids() },
  command: {
    [OZ_NETS.SC_LUEDUO_MINE]: (reply) => plunder().init_ld_mine(reply),
    [OZ_NETS.SC_LUEDUO_USEBHL]: (reply) => plunder().ld_use_bhl(reply),
    [OZ_NETS.SC_LUEDUO_OTHER]: (reply) => plunder().init_ld_other(reply),
    [OZ_NETS.SC_LUEDUO_GMLDD]: (reply) => plunder().ld_buy_ldd(reply),
    [OZ_NETS.SC_LUEDUO_LDDZT]: (reply) => plunder().init_ld_ldd(reply),
    [OZ_NETS.SC_LUEDUO_FIGHT]: (reply) => plunder().init_ld_fight(reply),
    [OZ_NETS.SC_LUEDUO_RESULT]: (reply) => plunder().ld_fight_cb(reply),
    [OZ_NETS.SC_LUEDUO_XIANGQ]: (reply) => plunder().ld_xiangq_cb(reply),
    [OZ_NETS.SC_LUEDUO_TRXQ]: (reply) => plunder().ld_trxq_cb(reply),
    [OZ_NETS.SC_LUEDUO_CHECK]: (reply) => plunder().ld_fight_check(reply),
    [OZ_NETS.SC_LUEDUO_BGSG]: (reply) => plunder().bgsg_cb(reply),
  },
  reports: {
    [battle_mode.lueduo]: {
      t: OZ_NETS.CS_LUEDUO_RESULT,
      // Built when called, so the target and the power of the default team are those of that
      // moment. Without a target the id is undefined.
      fields: () => ({
        many: 0,
        id: plunder().lueduo_target?.data.user_id,
        zl: retrv('HeroProxy').get_fightPower({ team_id: lingyao_team.default }),
      }),
    },
  },
  home: [{ asks: [{ t: OZ_NETS.CS_LUEDUO_LDDZT }] }],
  web_notices: { [WEB_NOTICE.SANCTION]: [{ t: OZ_NETS.CS_LUEDUO_MINE }] },
  timers: {
    // Both timers end in the same callback, which has to tell them apart by the value it is given,
    // if at all.
    [auto_type.ldd]: (due) => plunder().auto_cb(due),
    [auto_type.xuanshang]: (due) => plunder().auto_cb(due),
  },
}
