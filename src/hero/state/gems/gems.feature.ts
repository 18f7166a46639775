import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { OZ_NETS } from '#core/names/nets'
import { Gems } from './Gems'
import { TreasureStock } from './TreasureStock'

declare module '../HeroProxy' {
  interface HeroProxy extends Gems, TreasureStock {}
}

export const feature: Feature = {
  state: { HeroProxy: () => join({}, new Gems(), new TreasureStock()) },
  command: {
    [OZ_NETS.SC_GEM_INFO]: (reply) => retrv('HeroProxy').init_gems(reply),
    [OZ_NETS.SC_GEM_AWARD]: (reply) => retrv('HeroProxy').gem_award(reply),
    [OZ_NETS.SC_ZHENBAO_INFO]: (reply) => retrv('HeroProxy').init_zhenbao(reply),
    [OZ_NETS.SC_ZHENBAO_ADD]: (reply) => retrv('HeroProxy').add_zhenbao(reply),
  },
}
