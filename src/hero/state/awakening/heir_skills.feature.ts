import type { Feature } from '#core/facade/feature'
import { HeirSkills } from './HeirSkills'

declare module '../HeroProxy' {
  interface HeroProxy extends HeirSkills {}
}

export const feature: Feature = { state: { HeroProxy: () => new HeirSkills() } }
