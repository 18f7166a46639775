import { is_built, type Way } from '#ui/base/ways'

/** An entry of the home screen, as its lists show it. */
export interface HomeEntry extends Way {
  /** Its picture, or the animation of that name. */
  readonly art: string
  readonly name: string
  /** The red dot. */
  readonly ts: boolean
  /** A second line: how long it is still there, or how it stands. */
  note?(): string
  /** It leads to a choice of further ones instead. */
  readonly choices?: readonly HomeEntry[] | undefined
}

/** Does its red dot show? Not while a tap would only be refused. */
export const has_dot = (entry: HomeEntry): boolean => entry.ts && is_built(entry)
