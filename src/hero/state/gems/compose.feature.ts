/*
 * Adds the state of `Compose` to `HeroProxy`, in its type as well as at run time, and hands four
 * server replies to its methods, fetching the proxy anew for each reply.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Compose } from './Compose'

declare module '../HeroProxy' {
  interface HeroProxy extends Compose {}
}

export const feature: Feature = {
  state: { HeroProxy: () => new Compose() },
  command: {
    [OZ_NETS.SC_GEMCS_HC]: (reply) => retrv('HeroProxy').gemcs_hc(reply),
    [OZ_NETS.SC_GEM_COPY]: (reply) => retrv('HeroProxy').gem_copy(reply),
    [OZ_NETS.SC_ZHENBAO_MIX]: (reply) => retrv('HeroProxy').zhenbao_mix(reply),
    [OZ_NETS.SC_ZHENBAO_FS]: (reply) => retrv('HeroProxy').zhenbao_fs(reply),
  },
}
