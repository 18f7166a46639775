/*
 * Hands the replies about the firefly coins to the Coins state on Acty2Proxy and lists the event.
 * The ranking is not kept there: its reply goes straight to the popup.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { COINS } from '#core/names/activity'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { Coins } from './Coins'

declare module '../Acty2Proxy' {
  interface Acty2Proxy extends Coins {}
}

const coins = () => retrv('Acty2Proxy')

export const feature: Feature = {
  later: true,
  state: { Acty2Proxy: () => new Coins() },
  command: {
    [OZ_NETS.SC_MHL_MAIN]: (reply) => coins().init_mhl(reply),
    // The request goes along because mhl_dh reads the ware and the number bought from it, and only
    // the outcome from the reply.
    [OZ_NETS.SC_MHL_DH]: (reply, { request }) => coins().mhl_dh(reply, request),
    [OZ_NETS.SC_MHL_FC_LOG]: (reply) => coins().init_mhl_log(reply),
    // A reply without a rankList opens nothing.
    [OZ_NETS.SC_MHL_RANK]: (reply) => reply.rankList && fronts.pop_view('ActyMHLRankAlert', reply),
  },
  events: [
    {
      acts: [COINS],
      asks: () => [{ t: OZ_NETS.CS_MHL_MAIN }],
      enter: () => fronts.scene_change('ActyMHLScreen', { net: [{ t: OZ_NETS.CS_MHL_MAIN }] }),
    },
  ],
}
