/*
 * Adds Skins to HeroProxy, in type and at run time, and hands it the server's answers about skins.
 * Changing a skin, getting one and each of the three growth tracks have a handler of their own,
 * which receives the whole reply.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Skins } from './Skins'

declare module './HeroProxy' {
  interface HeroProxy extends Skins {}
}

export const feature: Feature = {
  state: { HeroProxy: () => new Skins() },
  command: {
    [OZ_NETS.SC_HERO_CHANGE_SKIN]: (reply) => retrv('HeroProxy').change_skin_cb(reply),
    [OZ_NETS.SC_HERO_SKIN]: (reply) => retrv('HeroProxy').get_skin(reply),
    [OZ_NETS.SC_HERO_SKIN_LVUP]: (reply) => retrv('HeroProxy').hero_skin_levelup(reply),
    [OZ_NETS.SC_HERO_SKIN_ADVANCE]: (reply) => retrv('HeroProxy').hero_skin_advance(reply),
    [OZ_NETS.SC_HERO_SKIN_REFINE]: (reply) => retrv('HeroProxy').hero_skin_refine(reply),
  },
}
