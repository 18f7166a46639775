/*
 * Adds two events that build on `WELFARE`, each with its own window and dot. A refused purchase
 * shows a text. Any other answer goes to `zerogou_cb` with the step from the request, and if it
 * tells when the price comes back, the step is recorded as bought.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { returned_purchase } from '../outcomes'
import { WELFARE } from './event'
import { ZERO_PRICE, ZeroPrice } from './ZeroPrice'

declare module '../Acty2Proxy' {
  interface Acty2Proxy extends ZeroPrice {}
}

const VIP_PACKS = 5009

/** Welfare steps that have a price. */
export const feature: Feature = {
  later: true,
  state: { Acty2Proxy: () => new ZeroPrice() },
  command: {
    [OZ_NETS.SC_ACTY_ZEROGOU]: answer<'SC_ACTY_ZEROGOU'>({
      [returned_purchase.closed]: 'p0013',
      [returned_purchase.bad]: 'err01',
      [returned_purchase.twice]: 'p0045',
      [returned_purchase.unbegun]: 'acty_ty004',
      [returned_purchase.over]: 'acty_ty005',
      [returned_purchase.short]: 'acty_ty006',
      // The answer to a purchase may say no more than when the price comes back.
      other: (reply, { request }) => retrv('Acty2Proxy').zerogou_cb(reply, Number(request.step_id)),
    }),
  },
  events: [
    {
      ...WELFARE,
      acts: [VIP_PACKS],
      // Written after the spread, so it replaces any `dot` from `WELFARE`: these packs never have
      // one.
      dot: () => false,
      enter: ({ id }) => fronts.pop_view('ActyVIPTQLBAlert', { id }),
    },
    {
      ...WELFARE,
      acts: [ZERO_PRICE],
      // Goes out once each step has been bought or looked at.
      dot: () => retrv('Acty2Proxy').zerogou_news.length > 0,
      enter: ({ id }) => fronts.pop_view('ActyZeroYuanGouAlert', { id }),
    },
  ],
}
