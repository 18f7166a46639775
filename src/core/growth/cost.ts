import { itemtype, xhcheck } from '#core/names/items'
import type { Cell } from '#core/tables/rows/cells'
import { type AwardEntry, awards } from '#core/tools/awards'
import { get_item_num } from '#core/tools/owned'

export type Cost = readonly AwardEntry[]

/** A cost as a table writes it, or its entries. Nothing is free. */
export type Price = Cell | Cost | undefined

/** How many of a thing the payer has. */
export type Owned = (thing: { type: number; id: number }) => number

/** What the player at this device has. */
export const in_stock: Owned = ({ type, id }) => get_item_num(id, type)

export const items = (id: Cell, num: number): AwardEntry => ({ type: itemtype.ITEM, id: Number(id), num })
export const silver = (num: number): AwardEntry => ({ type: itemtype.YINBI, id: 0, num })

/** Prices together: each thing once, and none with a count of 0. */
export const sum = (...prices: Price[]): AwardEntry[] =>
  awards
    .costhb(prices.flatMap((price) => (typeof price === 'object' ? price : awards.get_award(price))))
    .filter(({ num }) => num > 0)

/** Item id to count, as requests write a cost. */
export const counts = (cost: Cost): Record<number, number> =>
  Object.fromEntries(cost.filter(({ type }) => type === itemtype.ITEM).map(({ id, num }) => [id, num]))

/** The first entry that is not covered. */
export const lacking = (cost: Cost, owned = in_stock): Cost[number] | undefined =>
  sum(cost).find((entry) => owned(entry) < entry.num)

/** What the first entry that is not covered lacks; `can`, which is falsy, when all are. */
export function shortage(cost: Cost, owned = in_stock): xhcheck {
  const short = lacking(cost, owned)
  if (!short) return xhcheck.can
  return short.type === itemtype.YINBI ? xhcheck.ybi : xhcheck.item
}
