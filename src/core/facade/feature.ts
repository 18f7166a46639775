import type { ActyEvent } from '#activity/state/Registry'
import type { Command } from './commands'
import type { Proxies } from './proxies'

/** What one topic brings into the game: the export `feature` of a `*.feature.ts` below a feature's `state/`. */
export interface Feature {
  /** A proxy of its own, or more members of one that others fill too. */
  readonly state?: { readonly [K in keyof Proxies]?: () => Partial<Proxies[K]> }
  readonly command?: Command
  readonly events?: readonly ActyEvent[]
  /** Runs once, when every feature's state is there. */
  start?(): void
}
