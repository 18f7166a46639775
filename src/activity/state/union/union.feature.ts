/*
 * Routes the answers of the union's welfare: the main data goes straight to the state, a claim
 * first by its outcome. The same main request serves the event, the opening of the screen and the
 * time after a payment, so the counts come from the server and are not summed here.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { players } from '#core/tools/players'
import { UNION_WELFARE, UnionWelfare, union_claim } from './UnionWelfare'

declare module '../Acty2Proxy' {
  interface Acty2Proxy extends UnionWelfare {}
}

const MAIN = { t: OZ_NETS.CS_GHACTY_MAIN }

export const feature: Feature = {
  later: true,
  state: { Acty2Proxy: () => new UnionWelfare() },
  command: {
    [OZ_NETS.SC_GHACTY_MAIN]: (reply) => retrv('Acty2Proxy').ghacty_main(reply),
    [OZ_NETS.SC_GHACTY_LQ]: answer<'SC_GHACTY_LQ'>({
      [union_claim.stranger]: () => players.pop_join_alert(),
      [union_claim.twice]: 'p0045',
      [union_claim.bad]: 'error',
      [union_claim.early]: 'zhongqiu0004',
      // The reply is not read: the claimed task is the `act_id` of the request.
      [union_claim.done]: (_, { request }) => retrv('Acty2Proxy').ghacty_lq(Number(request.act_id)),
    }),
  },
  events: [
    {
      acts: [UNION_WELFARE],
      tables: ['ACTGUILDTASK'],
      asks: () => [MAIN],
      enter: () => fronts.scene_change('GHExclusiveScreen', { net: [MAIN] }),
      paid: () => fronts.cs_data(MAIN),
    },
  ],
}
