/*
 * Supplies `GuildLists` as state for `UnionProxy` and passes the answers about ranking, searching,
 * founding, applying and quick joining to its callbacks.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { GuildLists } from './GuildLists'

declare module './UnionProxy' {
  interface UnionProxy extends GuildLists {}
}

const union = () => retrv('UnionProxy')

export const feature: Feature = {
  later: true,
  state: { UnionProxy: () => new GuildLists() },
  command: {
    [OZ_NETS.SC_UNION_RANK]: (reply) => union().union_rank_cb(reply),
    [OZ_NETS.SC_UNION_RANDTEN]: (reply) => union().randten_cb(reply),
    // Shares its callback with the random list; the name searched for comes from the request, and
    // is an empty string if the request had none.
    [OZ_NETS.SC_UNION_SEARCH]: (reply, { request }) => union().randten_cb(reply, String(request.name ?? '')),
    [OZ_NETS.SC_UNION_BUILD]: (reply) => union().build_cb(reply),
    [OZ_NETS.SC_UNION_SHENQ]: (reply) => union().union_shenqing_cb(reply),
    [OZ_NETS.SC_UNION_CHEXIAO]: (reply) => union().union_cxsq_cb(reply),
    [OZ_NETS.SC_UNION_KSJR]: (reply) => union().quick_join_cb(reply),
  },
}
