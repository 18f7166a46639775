/*
 * Passes replies about mayflies to the `Mayflies` part of `HeroProxy`. Five go straight to its
 * methods, which therefore see refusals too; only the last is sorted by outcome first.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { Mayflies } from './Mayflies'

declare module '../HeroProxy' {
  interface HeroProxy extends Mayflies {}
}

export const feature: Feature = {
  state: { HeroProxy: () => new Mayflies() },
  command: {
    [OZ_NETS.SC_MAYFLY_UNLOCK]: (reply) => retrv('HeroProxy').mayfly_unlock(reply),
    [OZ_NETS.SC_MAYFLY_BUILD]: (reply) => retrv('HeroProxy').mayfly_build(reply),
    [OZ_NETS.SC_MAYFLY_CANCEL]: (reply) => retrv('HeroProxy').mayfly_cancel(reply),
    [OZ_NETS.SC_MAYFLY_LEVELUP]: (reply) => retrv('HeroProxy').mayfly_levelup(reply),
    [OZ_NETS.SC_MAYFLY_JJ]: (reply) => retrv('HeroProxy').mayfly_jj(reply),
    [OZ_NETS.SC_MAYFLY_FJ]: answer<'SC_MAYFLY_FJ'>({
      [plain_outcome.refused]: 'err01',
      // The items come from the request, and a refusal never gets this far.
      [plain_outcome.done]: (_, { request }) => retrv('HeroProxy').mayfly_fj(request.items),
    }),
  },
}
