/*
 * Adds Stars to HeroProxy and passes it the answers to star, talent star, glow and conversion
 * requests. The proxy is looked up when an answer comes, not when this table is built.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Stars } from './Stars'

declare module './HeroProxy' {
  interface HeroProxy extends Stars {}
}

export const feature: Feature = {
  state: { HeroProxy: () => new Stars() },
  command: {
    [OZ_NETS.SC_HERO_UPXX]: (reply) => retrv('HeroProxy').chero_upxx_cb(reply),
    [OZ_NETS.SC_HERO_TALENT]: (reply) => retrv('HeroProxy').chero_uptalent_cb(reply),
    [OZ_NETS.SC_HERO_XYSJ]: (reply) => retrv('HeroProxy').heroxy_lvup(reply),
    [OZ_NETS.SC_HUNPO_ZHUANHUA]: (reply) => retrv('HeroProxy').hp_zhuanhua_cb(reply),
  },
}
