/*
 * Supplies `Looks` as state for `UnionProxy` and passes on the answers about the guild's badge,
 * frame, name and notice.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Looks } from './Looks'

/**
 * Extends the type alone; this declaration creates nothing at runtime.
 */
declare module './UnionProxy' {
  interface UnionProxy extends Looks {}
}

const union = () => retrv('UnionProxy')

export const feature: Feature = {
  later: true,
  state: { UnionProxy: () => new Looks() },
  command: {
    [OZ_NETS.SC_UNION_LOG]: (reply) => union().union_logo_cb(reply),
    [OZ_NETS.SC_UNION_FRAME]: (reply) => union().union_frame_cb(reply),
    [OZ_NETS.SC_UNION_RENAME]: (reply) => union().union_name_cb(reply),
    [OZ_NETS.SC_UNION_GONGGAO]: (reply) => union().notice_cb(reply),
  },
}
