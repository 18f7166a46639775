/*
 * Passes six replies about heir skills straight to the methods of `HeirSkills` on `HeroProxy`,
 * without a table of outcomes, so those methods receive refusals as well as successes.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { HeirSkills } from './HeirSkills'

/**
 * Merges the types, so that the calls below compile against `HeroProxy`.
 */
declare module '../HeroProxy' {
  interface HeroProxy extends HeirSkills {}
}

export const feature: Feature = {
  state: { HeroProxy: () => new HeirSkills() },
  command: {
    [OZ_NETS.SC_CCSKILL_ZP]: (reply) => retrv('HeroProxy').ccskill_zp(reply),
    [OZ_NETS.SC_CCSKILL_UNLOCK]: (reply) => retrv('HeroProxy').ccskill_unlock(reply),
    [OZ_NETS.SC_CCSKILL_STAR]: (reply) => retrv('HeroProxy').ccskill_star(reply),
    [OZ_NETS.SC_CCSKILL_CZ]: (reply) => retrv('HeroProxy').ccskill_cz(reply),
    [OZ_NETS.SC_CCSKILL_JJ]: (reply) => retrv('HeroProxy').ccskill_jj(reply),
    [OZ_NETS.SC_CCSKILL_JJCZ]: (reply) => retrv('HeroProxy').ccskill_jjcz(reply),
  },
}
