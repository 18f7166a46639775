/*
 * Connects the silver cards to the server. The answers to the main request, to a purchase and to a
 * turned card go by their outcome to a text, to another offer or to a method of `Silver`. The
 * event asks for the main data, opens its window, and has a dot while free draws are left.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { state_changed } from '#core/views/changed'
import { SILVER_CARDS, silver_card, silver_purchase } from './rules'
import { Silver } from './Silver'

declare module '../ActyProxy' {
  // Adds the members of `Silver` to the type alone; an interface creates nothing at run time.
  interface ActyProxy extends Silver {}
}

/** Its answer is needed more than once a page. */
const MAIN = { t: OZ_NETS.CS_CYGG_MAIN, skip: true }

const classics = () => retrv('ActyProxy')

export const feature: Feature = {
  later: true,
  state: { ActyProxy: () => new Silver() },
  command: {
    [OZ_NETS.SC_CYGG_MAIN]: answer<'SC_CYGG_MAIN'>({
      [plain_outcome.refused]: null,
      [plain_outcome.done]: (reply) => classics().init_cygg(reply),
    }),
    [OZ_NETS.SC_ACT_CYGG_BUY]: answer<'SC_ACT_CYGG_BUY'>({
      [silver_purchase.refused]: 'p0013',
      [silver_purchase.none_left]: 'cygg006',
      // `true` takes one from the free draws, while the paid outcome below adds one to the paid
      // draws. Both leave one more card to turn.
      [silver_purchase.free]: () => classics().cygg_buy_cb(true),
      [silver_purchase.needs_vip]: () => classics().offer_vip(),
      [silver_purchase.needs_silver]: jumps.offer_silver,
      [silver_purchase.paid]: () => classics().cygg_buy_cb(false),
    }),
    [OZ_NETS.SC_ACT_CYGG_CHOU]: answer<'SC_ACT_CYGG_CHOU'>({
      [silver_card.refused]: 'p0013',
      [silver_card.not_bought]: ['cygg008', () => fronts.cs_data(MAIN)],
      [silver_card.turned]: (reply) => classics().cygg_cj_cb(reply),
    }),
  },
  events: [
    {
      acts: [SILVER_CARDS],
      asks: () => [MAIN],
      enter: () => fronts.pop_view('ActyCYGGMainAlert'),
      dot: () => classics().free_cygg > 0,
      paid: state_changed,
    },
  ],
  once: { [OZ_NETS.CS_CYGG_MAIN]: 'never' },
}
