import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { HuaShenProxy } from './HuaShenProxy'

declare module '#core/facade/proxies' {
  interface Proxies {
    HuaShenProxy: HuaShenProxy
  }
}

export const feature: Feature = {
  state: { HuaShenProxy: () => new HuaShenProxy() },
  command: { [OZ_NETS.SC_HUASHEN_INFO]: (reply) => retrv('HuaShenProxy').init_hs_info(reply) },
}
