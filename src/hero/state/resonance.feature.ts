/*
 * Adds Resonance to HeroProxy, in its type as well as at run time, and passes four server replies
 * to its methods; the interface and the state entry must name the same class.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Resonance } from './Resonance'

declare module './HeroProxy' {
  interface HeroProxy extends Resonance {}
}

export const feature: Feature = {
  state: { HeroProxy: () => new Resonance() },
  command: {
    [OZ_NETS.SC_HERO_GMJS]: (reply) => retrv('HeroProxy').hero_gm_js(reply),
    [OZ_NETS.SC_HERO_GMUP]: (reply) => retrv('HeroProxy').hero_gm_up(reply),
    [OZ_NETS.SC_HERO_GMQH]: (reply) => retrv('HeroProxy').hero_gm_qh(reply),
    [OZ_NETS.SC_HERO_GMCZ]: (reply) => retrv('HeroProxy').hero_gm_cz(reply),
  },
}
