/*
 * Joins the greeting cards' state to Acty2Proxy and routes the server's card replies into it, with
 * claims answered by result code.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { card_day } from '#festival/state/outcomes'
import { Cards } from './Cards'

declare module '../Acty2Proxy' {
  interface Acty2Proxy extends Cards {}
}

const activities = () => retrv('Acty2Proxy')

export const feature: Feature = {
  state: { Acty2Proxy: () => new Cards() },
  command: {
    [OZ_NETS.SC_LOONGCARD_MAIN]: (reply) => activities().on_loongcard_main(reply),
    [OZ_NETS.SC_LOONGCARD_LQ]: answer<'SC_LOONGCARD_LQ'>({
      [card_day.closed]: 'getway06',
      [card_day.twice]: 'acty213_006',
      [card_day.unchosen]: 'acty212_005',
      [card_day.not_hers]: 'acty213_004',
      [card_day.bad]: 'err01',
      // The act comes from the request; without it on_loongcard_lq falls back to act 0, finds no
      // card and leaves last_time and the dot unchanged.
      [card_day.done]: (reply, { request }) => activities().on_loongcard_lq(reply, request.act_id),
    }),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_LOONGCARD_MAIN }] }],
}
