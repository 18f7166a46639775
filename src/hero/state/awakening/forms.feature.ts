import type { Feature } from '#core/facade/feature'
import { Forms } from './Forms'

declare module '../HeroProxy' {
  interface HeroProxy extends Forms {}
}

export const feature: Feature = { state: { HeroProxy: () => new Forms() } }
