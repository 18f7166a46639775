/*
 * Adds the contest to the shared UnionProxy and hands its four replies to the handlers there.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { Contest } from './Contest'

declare module '../UnionProxy' {
  interface UnionProxy extends Contest {}
}

const union = () => retrv('UnionProxy')

export const feature: Feature = {
  later: true,
  state: { UnionProxy: () => new Contest() },
  command: {
    [OZ_NETS.SC_UNIONJJ_LQAWARD]: (reply) => union().union_jj_lqaward(reply),
    // The handler runs first, so the hall finds the new list when it opens. The scene changes
    // after a refusal too, with the list already dropped.
    [OZ_NETS.SC_UNIONJJ_MRT](reply) {
      union().union_jj_mrt(reply)
      fronts.scene_change('ActyPHScreen', 'hall')
    },
    [OZ_NETS.SC_UNIONPVP_ZAN]: (reply) => union().pvp_zan_cb(reply),
    [OZ_NETS.SC_UNIONJJ_XQ]: (reply) => union().union_jj_xq(reply),
  },
}
