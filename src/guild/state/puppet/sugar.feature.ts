/*
 * Adds the sugar pot's state to the same UnionProxy and hands its five server replies to their
 * handlers.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Sugar } from './Sugar'

/**
 * Lets the handlers below type-check on UnionProxy; it creates nothing at runtime.
 */
declare module '../UnionProxy' {
  interface UnionProxy extends Sugar {}
}

const union = () => retrv('UnionProxy')

export const feature: Feature = {
  later: true,
  state: { UnionProxy: () => new Sugar() },
  command: {
    // The proxy is fetched only when a reply arrives.
    [OZ_NETS.SC_UNIONTL_SUGAR_FEED]: (reply) => union().union_trial_sugar_feed(reply),
    [OZ_NETS.SC_UNIONTL_SUGAR_JX]: (reply) => union().union_trial_sugarjx(reply),
    [OZ_NETS.SC_UNIONTL_SUGAR_DHINFO]: (reply) => union().union_trial_sugar_exchange_index(reply),
    [OZ_NETS.SC_UNIONTL_SUGAR_DH]: (reply) => union().union_trial_sugar_exchange(reply),
    [OZ_NETS.SC_UNIONTL_SUGAR_PH]: (reply) => union().union_trial_sugarph(reply),
  },
}
