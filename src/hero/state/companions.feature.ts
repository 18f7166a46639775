/*
 * Supplies a Companions object as HeroProxy state, types its methods onto that proxy, and routes
 * the two SUNVO replies to them.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Companions } from './Companions'

declare module './HeroProxy' {
  interface HeroProxy extends Companions {}
}

export const feature: Feature = {
  state: { HeroProxy: () => new Companions() },
  command: {
    [OZ_NETS.SC_SUNVO_SJ]: (reply) => retrv('HeroProxy').sunvo_sj(reply),
    [OZ_NETS.SC_SUNVO_CZ]: (reply) => retrv('HeroProxy').sunvo_cz(reply),
  },
}
