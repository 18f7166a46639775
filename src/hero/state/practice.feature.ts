/*
 * Adds the practice methods to the hero state, both in its type and at run time, and hands two
 * server replies to them.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Practice } from './Practice'

declare module './HeroProxy' {
  interface HeroProxy extends Practice {}
}

export const feature: Feature = {
  state: { HeroProxy: () => new Practice() },
  command: {
    [OZ_NETS.SC_HERO_XIUXI]: (reply) => retrv('HeroProxy').shicong_xiuxi_cb(reply),
    [OZ_NETS.SC_HERO_XXJL]: (reply) => retrv('HeroProxy').hero_xx_jl(reply),
  },
}
