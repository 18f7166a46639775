/*
 * Keeps the list of offered consorts and handles the answers about it: the data reply fills the
 * list and opens its screen, and a successful purchase takes its offer out. Both go through #keep,
 * which holds the count in biaoji equal to the list's length.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { suitor_choice } from './outcomes'
import { as_consort } from './records'

/** The place of `biaoji` that counts them. */
const MARK = 2

/** The grown-ups whom other palaces propose today. */
class CXGongProxy {
  offers: Replies['SC_CXG_DATA']['list'] = []

  cxg_data_cb({ list }: Replies['SC_CXG_DATA']): void {
    // Without a list the old offers stay and the screen is not opened.
    if (!list) return
    this.#keep(list.map((offer) => ({ ...offer, feizi: as_consort(offer.feizi) })))
    fronts.scene_change('CXGongScreen')
  }

  buy_cb = answer<'SC_BUY_FEIZI'>({
    [suitor_choice.gone]: 'cxg002',
    [suitor_choice.too_poor]: 'suitor_short',
    [suitor_choice.done]: [
      'cxg009',
      (reply) => {
        // Without a feizi the offer stays listed and neither notice goes out.
        if (!reply.feizi) return
        // Of three offers, buying one leaves a new array of two, and #keep then writes 2 as the
        // mark.
        this.#keep(this.offers.filter(({ cxg_id }) => cxg_id !== reply.id))
        fronts.notice(OZ_NOTICE.YXD_ADD_MN, reply.feizi)
        fronts.notice(OZ_NOTICE.CXG_XPIN_SUC, reply)
      },
    ],
    [suitor_choice.full]: 'yxd54',
  })

  #keep(offers: CXGongProxy['offers']): void {
    this.offers = offers
    retrv('PalaceProxy').biaoji[MARK] = offers.length
  }
}

declare module '#core/facade/proxies' {
  interface Proxies {
    CXGongProxy: CXGongProxy
  }
}

export const feature: Feature = {
  state: { CXGongProxy: () => new CXGongProxy() },
  command: {
    [OZ_NETS.SC_CXG_DATA]: (reply) => retrv('CXGongProxy').cxg_data_cb(reply),
    [OZ_NETS.SC_BUY_FEIZI]: (reply) => retrv('CXGongProxy').buy_cb(reply),
  },
}
