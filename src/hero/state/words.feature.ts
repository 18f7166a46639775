/*
 * Adds Words to HeroProxy and routes three answers to it. The interface merge gives the types, and
 * the `state` factory gives the methods behind them.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Words } from './Words'

declare module './HeroProxy' {
  interface HeroProxy extends Words {}
}

export const feature: Feature = {
  state: { HeroProxy: () => new Words() },
  command: {
    [OZ_NETS.SC_JIUZI_UP]: (reply) => retrv('HeroProxy').jiuzi_up_cb(reply),
    [OZ_NETS.SC_JIUZI_TP]: (reply) => retrv('HeroProxy').jiuzi_tp_cb(reply),
    [OZ_NETS.SC_HERO_JZYJ]: (reply) => retrv('HeroProxy').hero_jiuzi_yj(reply),
  },
}
