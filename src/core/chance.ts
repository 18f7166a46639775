/** The next state of a generator, and the number from 0 up to 1 that belongs to a state. */
export const advance = (state: number): number => (state + 0x6d2b79f5) >>> 0
export function numberAt(state: number): number {
  let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
  mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
  return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
}

/** A source of numbers from 0 up to 1: the same seed gives the same numbers on every device. */
export function generator(seed: number): () => number {
  let state = seed
  return () => {
    state = advance(state)
    return numberAt(state)
  }
}

// biome-ignore lint/nursery/noJsRestrictedProperties: this is the door the rule leads to
let source = Math.random

/** Everything that is left to chance outside a battle. */
export const chance = {
  /** From 0 up to 1. */
  next: (): number => source(),
  /** A whole number from 0 up to `count`. */
  below: (count: number): number => Math.floor(source() * count),
  /** An element of the list, each equally likely; nothing of an empty list. */
  pick: <T>(list: readonly T[]): T | undefined => list[Math.floor(source() * list.length)],
  /** From now on the numbers of this seed: for tests. */
  seed(seed: number): void {
    source = generator(seed)
  },
}
