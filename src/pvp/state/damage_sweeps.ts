/** A boss is fought for damage, and her best fight can be repeated without playing it. */
import type { Award } from '#core/names/messages/fields'
import type { AwardEntry } from '#core/tools/awards'

/** What each repetition brings. */
export interface DamageSweep {
  /** Her best damage. */
  damage: number
  awards: readonly AwardEntry[] | readonly Award[]
  /** What the stars of the season's hero add. */
  extra?: { title: string; awards: readonly AwardEntry[] } | undefined
}

/** How many are repeated at once. */
export const MANY = 10
