import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/system/answer'
import { fronts } from '#core/tools/fronts'
import { is_running } from '../entry'
import { SILVER_CARDS } from './rules'
import { Silver } from './Silver'

declare module '../ActyProxy' {
  interface ActyProxy extends Silver {}
}

/** Its answer is needed more than once a page. */
const MAIN = { t: OZ_NETS.CS_CYGG_MAIN, skip: true }

const classics = () => retrv('ActyProxy')

export const feature: Feature = {
  later: true,
  state: { ActyProxy: () => new Silver() },
  command: {
    [OZ_NETS.SC_CYGG_MAIN]: answer<'SC_CYGG_MAIN'>({ 1: (reply) => classics().init_cygg(reply) }),
    [OZ_NETS.SC_ACT_CYGG_BUY]: answer<'SC_ACT_CYGG_BUY'>({
      0: 'p0013',
      2: 'cygg006',
      1: () => classics().cygg_buy_cb(true),
      3: () => classics().offer_vip(),
      4: () => fronts.notice(OZ_NOTICE.CHOOSE_CHECK, itemtype.YINBI),
      5: () => classics().cygg_buy_cb(false),
    }),
    [OZ_NETS.SC_ACT_CYGG_CHOU]: answer<'SC_ACT_CYGG_CHOU'>({
      0: 'p0013',
      1: ['cygg008', () => fronts.cs_data(MAIN)],
      2: (reply) => classics().cygg_cj_cb(reply),
    }),
  },
  events: [
    {
      acts: [SILVER_CARDS],
      asks: () => [MAIN],
      enter: () => fronts.pop_view('ActyCYGGMainAlert'),
      dot: (run) => is_running(run) && classics().free_cygg > 0,
      paid: () => fronts.fresh_view(undefined, 'ActyCYGGMainAlert'),
    },
  ],
}

/** Answers whose state alone says everything. */
export const complete = ['SC_ACT_CYGG_BUY']
