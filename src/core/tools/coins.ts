import { type Price, sum } from '#core/growth/cost'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'

/** Fishing, the digs, the jigsaw and the cities: nothing leads to their shops any more once they are over. */
const SHUT_AT_END: readonly number[] = [516, 533, 538, 540, 543]

/**
 * Does the shop of that event still sell something at that price when the event is over? Coins that are left are worth
 * something as long as the results are shown; gold buys nothing then.
 */
export const sells_late = (act: Id, cost: Price): boolean =>
  !SHUT_AT_END.includes(Number(act)) && sum(cost).every(({ type }) => type === itemtype.ITEM)
