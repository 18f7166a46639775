import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { HandGames } from './HandGames'

declare module '#guild/state/UnionProxy' {
  interface UnionProxy extends HandGames {}
}

const union = () => retrv('UnionProxy')

export const feature: Feature = {
  later: true,
  state: { UnionProxy: () => new HandGames() },
  command: {
    [OZ_NETS.SC_JZSZ_RANK]: (reply) => union().on_union_jzsz_rank(reply),
    [OZ_NETS.SC_JZSZ_SEND]: (reply) => union().on_lingtu_send(reply),
    [OZ_NETS.SC_JZSZ_RECV]: (reply) => union().on_union_jzsz_recv(reply),
    [OZ_NETS.SC_LINGTU_RECV]: (reply) => union().on_lingtu_recv(reply),
  },
}
