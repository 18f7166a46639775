import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/system/answer'
import { XinWuProxy } from './XinWuProxy'

declare module '#core/facade/proxies' {
  interface Proxies {
    XinWuProxy: XinWuProxy
  }
}

export const feature: Feature = {
  state: { XinWuProxy: () => new XinWuProxy() },
  command: {
    [OZ_NETS.SC_XINWU_HERO_INFO]: (reply) => retrv('XinWuProxy').init_hero_xinwu(reply),
    [OZ_NETS.SC_XINWU_CHUN_FJ]: answer<'SC_XINWU_CHUN_FJ'>({
      0: 'err01',
      2: 'xinwu053',
      1: (reply) => retrv('XinWuProxy').xw_chun_fj(reply),
    }),
  },
}
