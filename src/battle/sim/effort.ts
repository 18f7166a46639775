import type { Id } from '#core/battle/record'
import type { Battle } from './state'

/** Hundreds of times what a long battle takes; a few seconds of computing. */
const MOST = 10_000_000
const STEP = 10

export const isExhausted = (b: Battle): boolean => b.effort >= MOST

/**
 * Counts a blow or an effect on its way to a role; the more the role holds, the more there is to ask. False once the battle has
 * used up what it may take: then nothing acts any more, however effects answer each other.
 */
export function afford(b: Battle, id: Id): boolean {
  b.effort += STEP + (b.ix.all.get(id)?.length ?? 0)
  return !isExhausted(b)
}
