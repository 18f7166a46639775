/*
 * Creates the state for supporting guild members and hands it both support replies; the merged
 * interface lets JingJiProxy be called as the Supports it is built from.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Supports } from './arena/Supports'

declare module './JingJiProxy' {
  interface JingJiProxy extends Supports {}
}

export const feature: Feature = {
  state: { JingJiProxy: () => new Supports() },
  command: {
    [OZ_NETS.SC_KFJJC_SUPPORT]: (reply, to) => retrv('JingJiProxy').init_support(reply, to),
    [OZ_NETS.SC_KFJJC_SUPPORT_CHANGE]: (reply) => retrv('JingJiProxy').kfjjc_support(reply),
  },
}
