/*
 * Connects the cities to the rest of the game. Its state joins the shared Acty533Proxy, the
 * server's answers are handed to the methods of that proxy, and the event entry says what to ask,
 * which tables are needed and what happens on entering, paying and spending. Handlers that must
 * know whom or what she asked about get the request along with the answer.
 */
import { AppConfig } from '#core/config/AppConfig'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { theft_end } from '../explorations/rules'
import { ask_shop } from '../explorations/ways'
import { Cities } from './Cities'
import { CITIES, CITY_GIFTS, CITY_LOOT } from './rules'

/**
 * Tells the type checker that the proxy has the members of Cities as well; the state entry below
 * supplies the object behind them.
 */
declare module '../Acty533Proxy' {
  interface Acty533Proxy extends Cities {}
}

const cities = () => retrv('Acty533Proxy')

const MAIN = { t: OZ_NETS.CS_ZC_MAIN, act_id: CITIES } as const

export const feature: Feature = {
  state: { Acty533Proxy: () => new Cities() },
  command: {
    [OZ_NETS.SC_ZC_MAIN]: (reply) => cities().on_zc_main_cb(reply),
    [OZ_NETS.SC_ZC_UNLOCK]: (reply) => cities().on_zc_unlock_cb(reply),
    [OZ_NETS.SC_ZC_UP]: (reply) => cities().on_zc_up_cb(reply),
    [OZ_NETS.SC_ZC_SET_FLOWER]: (reply) => cities().on_zc_set_flower_cb(reply),
    [OZ_NETS.SC_ZC_DAILY_LQ]: (reply) => cities().on_zc_daily_cb(reply),
    [OZ_NETS.SC_ZC_OTHER_MAP]: (reply, { request }) => cities().other_map_cb(reply, request),
    [OZ_NETS.SC_ZC_OTHER]: ({ userMsg, stolen_num }, { request }) =>
      cities().loot_told(request.other_user_id, userMsg, stolen_num),
    /** Here state 0 is a fight that has ended, either way. */
    [OZ_NETS.SC_ZC_FIGHT_JS]: ({ state, sl: told, userCityinfo, awards }, { request }) => {
      // What the answer says goes before what the request claimed. A state other than 0 is passed
      // on as the end itself; with state 0, 'succ' means won and anything else lost.
      const sl = told ?? request.sl
      const end = state ? state : sl === 'succ' ? theft_end.won : theft_end.lost
      cities().stolen(CITIES, end, userCityinfo?.steal_num, awards)
    },
    [OZ_NETS.SC_ZC_LOG]: (reply, { request }) => cities().theft_log_cb(reply, request),
  },
  events: [
    {
      acts: [CITIES],
      tables: ['ACTY146_TASK', 'ACTY146_LIBAO', 'ITEMEXCHANGE', 'CITYMAP', 'CITYBUILD'],
      asks: () => [MAIN],
      counts: () => [itemtype.ZIJIN],
      // Spending counts for this event only while its own screen is open.
      spent: (_, zijin) => AppConfig.CURR_SCENE_ID === 'Acty540Screen' && cities().spent(CITIES, zijin),
      dot: () => !!fronts.get_tishi(`acty${CITIES}`),
      at_once: [CITIES],
      // What she has paid unlocks more, and counts for achievements.
      paid: () => retrv('Acty2Proxy').check_act_open_by_type(CITIES, 2) && fronts.cs_data({ ...MAIN, skip: true }),
      enter(run, running) {
        // The shop is asked for only while the event runs; the cities can be entered afterwards
        // too.
        const shop = running ? [ask_shop(run)] : []
        fronts.scene_change('Acty540Screen', { net: [{ t: OZ_NETS.CS_ZC_MAIN, act_id: CITIES }, ...shop] })
      },
    },
  ],
  things: [
    {
      ids: [...CITY_LOOT],
      changed() {
        // The list is filled by the main answer, so changes of items before that are passed over.
        if (cities().kg_server_list[CITIES]) cities().check_540_hc_ts()
      },
    },
  ],
  start() {
    // Adds to a shared list, so a second start would enter the channel twice.
    retrv('UnionProxy').gift_channels.push(CITY_GIFTS)
  },
}
