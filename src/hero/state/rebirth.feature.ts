/*
 * Joins the rebirth methods to the hero state, in type and at run time, and passes one server
 * reply on.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Rebirth } from './Rebirth'

declare module './HeroProxy' {
  interface HeroProxy extends Rebirth {}
}

export const feature: Feature = {
  state: { HeroProxy: () => new Rebirth() },
  command: { [OZ_NETS.SC_USE_TURN_DATA]: (reply) => retrv('HeroProxy').hero_reborn(reply) },
}
