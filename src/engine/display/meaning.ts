import type { DisplayNode } from './DisplayNode'
import { wayOut } from './dispatch'

/** What a tap costs. */
export interface Price {
  /** What is paid, by any name that only it has. */
  coin: string
  num: number
}

/** What a tap on a node means to her. Whatever can be tapped may come to mean something else while it stays in its place. */
export interface Meaning {
  /** On whom or what it acts: what the rows in which the node stands are about. */
  about: string
  /** What is written on the button; nothing where there is none. */
  says: string | undefined
  /** Where the button tells it as a number. */
  price: Price | undefined
}

/** A row says what it is about, a button what is written on it. */
type Telling = Partial<Meaning>

export function meaningOf(target: DisplayNode): Meaning {
  const way: readonly (DisplayNode & Telling)[] = wayOut(target)
  const button = way.find(({ says }) => says !== undefined)
  return { about: way.map(({ about }) => about ?? '').join(' '), says: button?.says, price: button?.price }
}

export const isSame = (one: Meaning, other: Meaning): boolean => one.about === other.about && one.says === other.says

const isDearer = (price: Price, before: Price | undefined): boolean =>
  price.coin !== before?.coin || price.num > before.num

/** Does a tap still do what she has pressed, for no more than she has read there? */
export const stillHolds = (pressed: Meaning, now: Meaning): boolean =>
  isSame(pressed, now) && !(now.price && isDearer(now.price, pressed.price))
