/*
 * Adds Dyes to ClothesProxy, both to its type and to its state, and passes it the server's three
 * answers about dyes. Type and state must change together, as the compiler does not compare them.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Dyes } from './Dyes'

declare module './ClothesProxy' {
  interface ClothesProxy extends Dyes {}
}

export const feature: Feature = {
  later: true,
  state: { ClothesProxy: () => new Dyes() },
  command: {
    [OZ_NETS.SC_COLOR_SJ]: (reply) => retrv('ClothesProxy').space_color_sj(reply),
    [OZ_NETS.SC_COLOR_JH]: (reply) => retrv('ClothesProxy').space_color_jh(reply),
    [OZ_NETS.SC_COLOR_USE]: (reply) => retrv('ClothesProxy').space_color_use(reply),
  },
}
