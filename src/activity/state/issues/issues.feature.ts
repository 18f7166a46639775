/*
 * Hooks the issues into the program: their state joins Acty2Proxy, the two server replies are
 * sorted by outcome, and act 168 opens its view. Failed exchanges end in a message and leave the
 * counts alone.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { Issues } from './Issues'
import { ISSUES, issue_exchange } from './rules'

declare module '../Acty2Proxy' {
  interface Acty2Proxy extends Issues {}
}

const issues = () => retrv('Acty2Proxy')

export const feature: Feature = {
  later: true,
  state: { Acty2Proxy: () => new Issues() },
  command: {
    [OZ_NETS.SC_GSYJ_INIT]: answer<'SC_GSYJ_INIT'>({
      [plain_outcome.refused]: null,
      // The step is taken from the request, since the counts have to be filed under the issue that
      // was asked for.
      [plain_outcome.done]: (reply, { request }) => issues().on_gsyj_init(reply, request),
    }),
    [OZ_NETS.SC_GSYJ_DH]: answer<'SC_GSYJ_DH'>({
      [issue_exchange.bad]: 'err01',
      [issue_exchange.over]: 'hd138.0',
      [issue_exchange.short]: 'hd141.1',
      [issue_exchange.sold_out]: 'hd141.2',
      // Ware and number also come from the request, so the page can book the exchange itself.
      [issue_exchange.done]: (_, { request }) => issues().on_gsyj_dh(request),
    }),
  },
  events: [{ acts: [ISSUES], enter: () => fronts.pop_view('ActyGSYJAlert') }],
}
