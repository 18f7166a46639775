/*
 * Ties both digs to the program through the one proxy Acty533Proxy. Server answers go to its
 * callbacks, opening an event leads to the board or to the ranking, and a change in the bought
 * hammers asks for the equipment again. The proxy is looked up each time a handler runs, not when
 * the module loads.
 */
import type { ActyEvent } from '#activity/state/Registry'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { to_ranking } from '../explorations/ways'
import { Digs } from './Digs'
import { DIG_GIFTS, RUINS, TOWERS } from './rules'

declare module '../Acty533Proxy' {
  interface Acty533Proxy extends Digs {}
}

const digs = () => retrv('Acty533Proxy')

/**
 * A running event asks the server for its board by act id; one that no longer runs goes to the
 * ranking instead.
 */
const enter: ActyEvent['enter'] = (run, running) => {
  if (running) fronts.enter_by({ t: OZ_NETS.CS_KG_INIT, act_id: Number(run.act_id) })
  else to_ranking(run)
}

/** Hammers that are bought. */
const HAMMERS = [89_301, 89_302, 89_303, 89_304]

export const feature: Feature = {
  state: { Acty533Proxy: () => new Digs() },
  command: {
    [OZ_NETS.SC_KG_INIT]: (reply) => digs().on_kg_init_cb(reply),
    [OZ_NETS.SC_KG_TC]: (reply) => digs().on_kg_tc_cb(reply),
    [OZ_NETS.SC_KG_SS]: (reply) => digs().on_kg_ss_cb(reply),
    [OZ_NETS.SC_KG_GJ_TA]: (reply) => digs().on_kg_ta_cb(reply),
    [OZ_NETS.SC_KG_QM]: (reply) => digs().on_kg_qm_cb(reply),
    [OZ_NETS.SC_KG_ZM]: (reply) => digs().on_kg_zm_cb(reply),
    [OZ_NETS.SC_KG_OTHER]: (reply, { request }) => digs().other_board_cb(reply, request),
    [OZ_NETS.SC_KG_EQUIP_INFO]: (reply) => digs().on_kg_equip_info(reply),
    [OZ_NETS.SC_KG_EQUIP_USE]: (reply) => digs().on_kg_equip_use_cb(reply),
    [OZ_NETS.SC_KG_RECORD]: (reply) => digs().on_kg_record(reply),
  },
  events: [
    { acts: [RUINS], tables: ['ACTY146_TASK', 'ACTY146_LIBAO'], at_once: [RUINS], enter },
    {
      acts: [TOWERS],
      tables: ['ACTY146_TASK', 'ACTY146_LIBAO'],
      asks: ({ id: act_id }) => [{ t: OZ_NETS.CS_146_MAIN, act_id }],
      at_once: [TOWERS],
      enter,
    },
  ],
  things: [
    {
      ids: HAMMERS,
      changed() {
        const { act_id, kg_info } = digs()
        // While kg_info is empty no board is there, so nothing is asked. Otherwise the question
        // goes out for the act that the proxy holds.
        if (kg_info.length) fronts.cs_data({ t: OZ_NETS.CS_KG_EQUIP_INFO, act_id })
      },
    },
  ],
  start() {
    // This appends to a list that others share, so a second start would enter both channels twice.
    retrv('UnionProxy').gift_channels.push(...DIG_GIFTS)
  },
}
