import type { Feature } from '#core/facade/feature'
import { AssistTeams } from './AssistTeams'

declare module '../HeroProxy' {
  interface HeroProxy extends AssistTeams {}
}

export const feature: Feature = { state: { HeroProxy: () => new AssistTeams() } }
