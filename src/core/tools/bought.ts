import type { Id } from '#core/Main'
import { type Asked, answered, is_counted_in } from '#core/net/dispatch'

/** What the server has told, such as counts > the answer that told it. */
const tellers = new WeakMap<object, Asked>()

/** The answer that is being handed out tells this. */
export function told_now<T extends object>(told: T): T {
  tellers.set(told, answered())
  return told
}

/** The answer that is being handed out comes late: what was told meanwhile has its purchase already. */
export const is_late_for = (told: object): boolean => is_counted_in(answered(), tellers.get(told))

/** A purchase is answered: counts how often she has bought each ware, by its row. */
export function count_bought(bought: Record<Id, number>, ware: Id, num: number): void {
  if (!is_late_for(bought)) bought[ware] = (bought[ware] ?? 0) + num
}
