/*
 * Connects the lucky wheel and the stone exchange to the server's answers and to the list of
 * events. Both halves live in one ActyProxy, joined from a Wheel and a Stones. Each event asks for
 * its state with its own request, the answer fills the proxy, and the view opens when she enters.
 * Refusals become text codes, except where she is offered a way to get what she lacks.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { stone_exchange, stone_look, wheel_exchange, wheel_turn } from '../outcomes'
import { STONES, WHEEL } from './rules'
import { Stones } from './Stones'
import { Wheel } from './Wheel'

/**
 * For the type checker only; the members themselves come from the `join` in `state`. Wheel and
 * Stones share one object, so their member names must not clash.
 */
declare module '../ActyProxy' {
  interface ActyProxy extends Wheel, Stones {}
}

/**
 * Looked up at each call, so nothing here holds on to a proxy.
 */
const classics = () => retrv('ActyProxy')

export const feature: Feature = {
  later: true,
  state: { ActyProxy: () => join({}, new Wheel(), new Stones()) },
  command: {
    [OZ_NETS.SC_ZHUANPAN_INFO]: answer<'SC_ZHUANPAN_INFO'>({
      [plain_outcome.done]: (reply) => classics().init_zhuanpan(reply),
      [plain_outcome.refused]: null,
    }),
    [OZ_NETS.SC_ZHUANPAN_CHOU]: answer<'SC_ZHUANPAN_CHOU'>({
      [wheel_turn.closed]: 'p0013',
      // Too little gold leads to the shop's question instead of a plain message.
      [wheel_turn.too_poor]: () => classics().ask_for_gold(),
      [wheel_turn.done]: (reply) => classics().zhuanpan_chou_cb(reply),
    }),
    [OZ_NETS.SC_ZHUANPAN_DH]: answer<'SC_ZHUANPAN_DH'>({
      [wheel_exchange.closed]: 'p0013',
      [wheel_exchange.short]: 'p0147',
      [wheel_exchange.used_up]: 'dbxys01',
      // The row comes from the request, since the callback takes only the count and the score from
      // the reply. An id that is no number becomes NaN, which the callback drops.
      [wheel_exchange.done]: (reply, { request }) => classics().zhuanpan_duih_cb(reply, Number(request.id)),
    }),
    [OZ_NETS.SC_LINGSHI_INFO]: answer<'SC_LINGSHI_INFO'>({
      [stone_look.told]: (reply) => classics().init_lingshi_cb(reply),
      [stone_look.closed]: null,
    }),
    [OZ_NETS.SC_LINGSHI_DUIH]: answer<'SC_LINGSHI_DUIH'>({
      [stone_exchange.closed]: 'p0013',
      [stone_exchange.used_up]: 'wcls001',
      [stone_exchange.short]: () => classics().ask_for_stones(),
      [stone_exchange.done]: (reply) => classics().lingshi_duih_cb(reply),
    }),
  },
  events: [
    {
      acts: [WHEEL],
      asks: () => [{ t: OZ_NETS.CS_ZHUANPAN_INFO }],
      enter: () => fronts.pop_view('ActyZhuanPanAlert'),
    },
    {
      acts: [STONES],
      tables: ['LINGSHIDUIH'],
      asks: () => [{ t: OZ_NETS.CS_LINGSHI_INFO }],
      enter: () => fronts.pop_view('ActyLingShiAlert'),
      // Returns the flag as last computed; Stones renews it whenever its counts change.
      dot: () => classics().lingshi_tishi,
    },
  ],
  once: { [OZ_NETS.CS_LINGSHI_INFO]: 'never' },
}
