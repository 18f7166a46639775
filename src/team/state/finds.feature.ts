import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { OZ_NETS } from '#core/names/nets'

/** What she has found in events stays hers: the collection hall and her power know it also when none of them runs. */
export const feature: Feature = {
  home: [{ asks: [{ t: OZ_NETS.CS_FINDS }] }],
  command: {
    [OZ_NETS.SC_FINDS]: ({ fishing }) => {
      if (fishing) retrv('HeroProxy').fishing_data = keyed(fishing)
    },
  },
}
