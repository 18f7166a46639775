import type { Id } from '#core/Main'

/** A purchase is answered: counts how often she has bought each ware, by its row. */
export function count_bought(bought: Record<Id, number>, ware: Id, num: number): void {
  bought[ware] = (bought[ware] ?? 0) + num
}
