import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { OwnGuild } from './OwnGuild'

declare module './UnionProxy' {
  interface UnionProxy extends OwnGuild {}
}

const union = () => retrv('UnionProxy')

export const feature: Feature = {
  later: true,
  state: { UnionProxy: () => new OwnGuild() },
  command: {
    [OZ_NETS.SC_UNION_INIT]: (reply, { request }) => union().union_cb(reply, !!request.enters),
    [OZ_NETS.SC_UNION_MAIN]: (reply, { request }) => union().init_union(reply, !!request.enters),
    [OZ_NETS.SC_UNION_HOME]: (reply) => union().init_union(reply, false),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_UNION_HOME }], tables: ['GONGHUIHUIZHANG'], due: () => !!union().union_id }],
  once: { [OZ_NETS.CS_UNION_INIT]: 'never' },
  notices: { [WEB_NOTICE.TIREN]: [{ t: OZ_NETS.CS_UNION_INIT }] },
}

export const complete = ['SC_UNION_INIT']
