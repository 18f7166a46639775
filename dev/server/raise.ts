import type { Ladder } from '#core/growth/ladder'
import type { Num } from '#core/names/messages/fields'
import type { AwardEntry } from '#core/tools/awards'
import type { Visit } from './define'
import { climb, type Unpaid } from './give'

/** A line of growth that a piece of gear has. Its cap rises with another line of the piece. */
interface Line<Track extends string> {
  readonly piece: Record<Track, number>
  readonly track: Track
  readonly ladder: Ladder
  readonly cap?: number | undefined
}

/** To who raises a piece. Not each answer tells a bad request from one for more than there is, or why it goes no further. */
export interface Raising<State> extends Unpaid<State> {
  readonly bad?: State
  readonly top: State
  readonly capped?: State
  readonly done: State
}

export interface Raised<State> {
  state: State
  /** The one that she has reached, and what it has cost. */
  level?: number
  cost: readonly AwardEntry[]
}

/** One step, or up to the level that is asked for: all of it or nothing. */
export function raise<Track extends string, State extends number>(
  visit: Visit,
  { piece, track, ladder, cap = ladder.top }: Line<Track>,
  said: Raising<State>,
  asked: Num = piece[track] + 1,
): Raised<State> {
  const level = Number(asked)
  if (level <= piece[track]) return { state: said.bad ?? said.top, cost: [] }
  if (level <= ladder.top && level > cap) return { state: said.capped ?? said.top, cost: [] }
  const done = climb(visit, ladder, piece[track], level, said)
  if ('state' in done) return { ...done, cost: [] }
  piece[track] = done.level
  return { state: said.done, ...done }
}
