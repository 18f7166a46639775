/*
 * Hands the replies about visits to other kitchens, masks, records and ranking to the feast's
 * state. The state is looked up anew for each reply, so nothing is fetched while the module loads.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import './ActyZXSYProxy'
import { Guests } from './Guests'

const feast = () => retrv('ActyZXSYProxy')

export const feature: Feature = {
  state: { ActyZXSYProxy: () => new Guests() },
  command: {
    [OZ_NETS.SC_ZXSY_SUIJI]: (reply) => feast().suiji_cb(reply),
    // Here, as for another's dishes and the records, the handler also gets the question that was
    // asked, not the reply alone.
    [OZ_NETS.SC_ZXSY_OTHERROOM]: (reply, { request }) => feast().other_room_cb(reply, request),
    [OZ_NETS.SC_ZXSY_OTHERCOOK]: (reply, { request }) => feast().other_cook_cb(reply, request),
    [OZ_NETS.SC_ZXSY_VEGETEAL]: (reply) => feast().fight_cb(reply),
    [OZ_NETS.SC_ZXSY_SETANON]: (reply) => feast().set_anon(reply),
    [OZ_NETS.SC_ZXSY_SHOWANON]: (reply) => feast().show_anon(reply),
    [OZ_NETS.SC_ZXSY_PUT]: (reply) => feast().put_cb(reply),
    [OZ_NETS.SC_ZXSY_EAT]: (reply) => feast().eat_cb(reply),
    [OZ_NETS.SC_ZXSY_RECORD]: (reply, { request }) => feast().record_cb(reply, request),
    [OZ_NETS.SC_ZXSY_RANK]: (reply) => feast().init_rank(reply),
  },
}
