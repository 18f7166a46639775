import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { asked } from '#core/net/dispatch'
import { fronts } from '#core/tools/fronts'
import { Contest } from './Contest'
import { BEST_OF_SERVER } from './rules'

declare module '../UnionProxy' {
  interface UnionProxy extends Contest {}
}

const union = () => retrv('UnionProxy')

export const feature: Feature = {
  later: true,
  state: { UnionProxy: () => new Contest() },
  command: {
    [OZ_NETS.SC_UNIONJJ_LQAWARD]: (reply) => union().union_jj_lqaward(reply),
    [OZ_NETS.SC_UNIONJJ_MRT](reply) {
      const { act_id = BEST_OF_SERVER } = asked()
      union().union_jj_mrt(reply, Number(act_id))
      fronts.scene_entered('ActyPHScreen', 'hall')
    },
    [OZ_NETS.SC_UNIONPVP_ZAN]: (reply) => union().pvp_zan_cb(reply),
    [OZ_NETS.SC_UNIONJJ_XQ]: ({ data }) => fronts.fresh_view(data, 'UnionJingJiXqAlert'),
  },
}
