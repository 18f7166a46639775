import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/system/answer'
import { Cards } from './Cards'

declare module '../Acty2Proxy' {
  interface Acty2Proxy extends Cards {}
}

const activities = () => retrv('Acty2Proxy')

export const feature: Feature = {
  state: { Acty2Proxy: () => new Cards() },
  command: {
    [OZ_NETS.SC_LOONGCARD_MAIN]: (reply) => activities().on_loongcard_main(reply),
    [OZ_NETS.SC_LOONGCARD_LQ]: answer<'SC_LOONGCARD_LQ'>({
      0: 'getway06',
      1: 'acty213_006',
      2: 'acty212_005',
      3: 'acty213_004',
      4: 'err01',
      5: (reply) => activities().on_loongcard_lq(reply),
    }),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_LOONGCARD_MAIN }] }],
}
