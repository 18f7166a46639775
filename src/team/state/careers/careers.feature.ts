import type { Feature } from '#core/facade/feature'
import { Careers, Mounts } from './Careers'

declare module '../ActyTeamProxy' {
  interface ActyTeamProxy extends Careers {}
}
declare module '#hero/state/HeroProxy' {
  interface HeroProxy extends Mounts {}
}

export const feature: Feature = {
  state: {
    ActyTeamProxy: () => new Careers(),
    HeroProxy: () => new Mounts(),
  },
}
