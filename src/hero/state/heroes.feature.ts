import type { Feature } from '#core/facade/feature'
import { HeroCommand } from './HeroCommand'
import { hero_proxy } from './HeroProxy'

export const feature: Feature = { state: { HeroProxy: hero_proxy }, command: HeroCommand }
