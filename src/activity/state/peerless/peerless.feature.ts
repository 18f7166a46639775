/*
 * Registers the peerless event with its state, answers and entry. Refusals show a message, except
 * that a refused main request stays silent and a draw without enough gold offers a way to get
 * some. Successful answers go to the Peerless methods, reached through ActyProxy. Opening the
 * event asks for the main state, which fills the tokens and counts.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { Peerless } from './Peerless'
import { PEERLESS, peerless_draw, peerless_exchange } from './rules'

/**
 * Peerless has no proxy of its own. This merges its members into the type of ActyProxy, so their
 * names must not clash with others there.
 */
declare module '../ActyProxy' {
  interface ActyProxy extends Peerless {}
}

const classics = () => retrv('ActyProxy')
const MAIN = { t: OZ_NETS.CS_WUS_MAIN }

export const feature: Feature = {
  later: true,
  state: { ActyProxy: () => new Peerless() },
  command: {
    [OZ_NETS.SC_WUS_MAIN]: answer<'SC_WUS_MAIN'>({
      [plain_outcome.refused]: null,
      [plain_outcome.done]: (reply) => classics().init_ws(reply),
    }),
    [OZ_NETS.SC_ACT_WS_BUY]: answer<'SC_ACT_WS_BUY'>({
      [peerless_draw.refused]: 'p0013',
      [peerless_draw.short]: jumps.offer_gold,
      // The numbers of these outcomes differ by request: done is 2 for a draw but 4 for an
      // exchange, so each needs its own enum.
      [peerless_draw.done]: (reply) => classics().ws_buy_cb(reply),
    }),
    [OZ_NETS.SC_ACT_WS_DUIHUAN]: answer<'SC_ACT_WS_DUIHUAN'>({
      [peerless_exchange.over]: 'p0013',
      [peerless_exchange.bad]: 'err01',
      [peerless_exchange.short]: 'p0147',
      [peerless_exchange.sold_out]: 'p0146',
      [peerless_exchange.done]: (reply) => classics().ws_duihuan_cb(reply),
    }),
  },
  events: [{ acts: [PEERLESS], asks: () => [MAIN], enter: () => fronts.pop_view('ActyWSMainAlert') }],
}
