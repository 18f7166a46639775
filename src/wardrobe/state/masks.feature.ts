/*
 * Puts a `Masks` instance into the `ClothesProxy` state, widens that proxy's type to match, and
 * hands it the server's two replies about masks.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Masks } from './Masks'

declare module './ClothesProxy' {
  interface ClothesProxy extends Masks {}
}

export const feature: Feature = {
  later: true,
  state: { ClothesProxy: () => new Masks() },
  command: {
    [OZ_NETS.SC_MASK_SJ]: (reply) => retrv('ClothesProxy').mask_sj(reply),
    [OZ_NETS.SC_SELECT_MASK]: (reply) => retrv('ClothesProxy').select_mask(reply),
  },
}
