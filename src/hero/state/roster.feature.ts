/*
 * Joins the functions of opponents with Lists and Relations into HeroProxy, declares the same
 * three on its type, and hands the data of each SC_HERO_NEW reply to add_new_hero.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { OZ_NETS } from '#core/names/nets'
import { Lists } from './Lists'
import * as opponents from './opponents'
import { Relations } from './Relations'

type Opponents = typeof opponents

declare module './HeroProxy' {
  interface HeroProxy extends Lists, Relations, Opponents {}
}

export const feature: Feature = {
  state: { HeroProxy: () => join({ ...opponents }, new Lists(), new Relations()) },
  command: { [OZ_NETS.SC_HERO_NEW]: ({ data }) => retrv('HeroProxy').add_new_hero(data) },
}
