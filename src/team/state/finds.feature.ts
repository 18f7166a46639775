import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { OZ_NETS } from '#core/names/nets'
import { read_cities } from './cities/Cities'

/** What she has found in events stays hers: the collection hall and her power know it also when none of them runs. */
export const feature: Feature = {
  home: [{ asks: [{ t: OZ_NETS.CS_FINDS }] }],
  command: {
    [OZ_NETS.SC_FINDS]: ({ fishing, antiques, pictures, cities, mounts }) => {
      const heroes = retrv('HeroProxy')
      if (fishing) heroes.fishing_data = keyed(fishing)
      if (antiques) heroes.antique_data = keyed(antiques)
      if (pictures) heroes.picture_arr = pictures
      if (cities) heroes.city_data = read_cities(cities)
      if (mounts) heroes.mount_info = mounts
    },
  },
}
