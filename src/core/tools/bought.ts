import type { Id } from '#core/Main'
import { type Asked, answered, is_counted_in } from '#core/net/dispatch'

/** How often she has bought each ware, by its row. */
type Bought = Record<Id, number>

/** The answer that told these counts. */
const tellers = new WeakMap<Bought, Asked>()

/** The answer that is being handed out tells these counts. */
export function told_now<T extends Bought>(bought: T): T {
  tellers.set(bought, answered())
  return bought
}

/** A purchase is answered. If the answer is late, counts that were told meanwhile have it already. */
export function count_bought(bought: Bought, ware: Id, num: number): void {
  if (!is_counted_in(answered(), tellers.get(bought))) bought[ware] = (bought[ware] ?? 0) + num
}
