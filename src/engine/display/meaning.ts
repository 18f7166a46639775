import type { DisplayNode } from './DisplayNode'
import { wayOut } from './dispatch'

/** What a tap on a node means to her. Whatever can be tapped may come to mean something else while it stays in its place. */
export interface Meaning {
  /** On whom or what it acts: what the rows in which the node stands are about. */
  about: string
  /** What is written on the button; nothing where there is none. */
  says: string | undefined
}

/** A row says what it is about, a button what is written on it. */
type Telling = Partial<Meaning>

export function meaningOf(target: DisplayNode): Meaning {
  const way: readonly (DisplayNode & Telling)[] = wayOut(target)
  return {
    about: way.map(({ about }) => about ?? '').join(' '),
    says: way.find(({ says }) => says !== undefined)?.says,
  }
}

export const isSame = (one: Meaning, other: Meaning): boolean => one.about === other.about && one.says === other.says
