import type { ActyEvent } from '#activity/state/Registry'
import type { ChallengeRules } from '#battle/state/challenges'
import type { Report } from '#battle/state/reports'
import type { battle_mode } from '#core/battle/battle_mode'
import type { Command } from './commands'
import type { Proxies } from './proxies'

/** Rows of the frame's lists. Each is read by its key, of which there is one in all features. */
export interface Rows {
  /** How the end of a battle is told to the server. Battles of a mode without a row are only shown. */
  readonly reports?: { readonly [mode in battle_mode]?: Report }
  /** What the buttons of the lineup alert do. */
  readonly challenges?: { readonly [mode in battle_mode]?: ChallengeRules }
}

/** What one topic brings into the game: the export `feature` of a `*.feature.ts` below a feature's `state/`. */
export interface Feature extends Rows {
  /** The home screen reads nothing of it: it comes when that stands, also where its proxy comes before. */
  readonly later?: true
  /** A proxy of its own, or more members of one that others fill too. */
  readonly state?: { readonly [K in keyof Proxies]?: () => Partial<Proxies[K]> }
  readonly command?: Command
  readonly events?: readonly ActyEvent[]
  /** Runs once, when every feature's state is there. */
  start?(): void
}
