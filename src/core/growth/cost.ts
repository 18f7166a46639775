import { itemtype, xhcheck } from '#core/names/items'
import type { Awards, Cell, Ours } from '#core/tables/rows/cells'
import { type AwardEntry, awards } from '#core/tools/awards'
import { get_item_num } from '#core/tools/owned'

export type Cost = readonly AwardEntry[]

/** A cost as a table writes it, or its entries. Nothing is free. */
export type Price = Cell | Cost | undefined

/**
 * Stands for a price that no table tells. Nobody owns it, so no dot lights for it and nothing is paid in one go; a tap
 * asks her, and what it costs is the server's to say.
 */
export const UNTOLD: AwardEntry = { type: -1, id: 0, num: 1 }
export const is_told = ({ type }: { type: number }): boolean => type !== UNTOLD.type

/** A price from a column that a table may lack. */
export const or_untold = (price: Ours<Awards>): Price => price ?? [UNTOLD]

/** How many of a thing the payer has. */
export type Owned = (thing: { type: number; id: number }) => number

/** What the player at this device has. */
export const in_stock: Owned = ({ type, id }) => get_item_num(id, type)

export const item = (id: Cell, num = 1): AwardEntry => ({ type: itemtype.ITEM, id: Number(id), num })
export const silver = (num: number): AwardEntry => ({ type: itemtype.YINBI, id: 0, num })
export const gold = (num: number): AwardEntry => ({ type: itemtype.YBAO, id: 0, num })
export const zijin = (num: number): AwardEntry => ({ type: itemtype.ZIJIN, id: 0, num })

/** Prices together: each thing once, and none with a count of 0. */
export const sum = (...prices: Price[]): AwardEntry[] =>
  awards
    .costhb(prices.flatMap((price) => (typeof price === 'object' ? price : awards.get_award(price))))
    .filter(({ num }) => num > 0)

/** So many times as much of each. */
export const multiplied = (cost: Cost, times: number): AwardEntry[] =>
  cost.map((entry) => ({ ...entry, num: entry.num * times }))

/** Item id to count, as requests write a cost. */
export const counts = (cost: Cost): Record<number, number> =>
  Object.fromEntries(cost.filter(({ type }) => type === itemtype.ITEM).map(({ id, num }) => [id, num]))

/** The first entry that is not covered. */
export const lacking = (cost: Cost, owned = in_stock): Cost[number] | undefined =>
  sum(cost).find((entry) => owned(entry) < entry.num)

/** The first entry that keeps her from paying, as far as the price is known. */
export const known_lack = (cost: Cost): Cost[number] | undefined => lacking(cost.filter(is_told))

/** What the first entry that is not covered lacks; `can`, which is falsy, when all are. */
export function shortage(cost: Cost, owned = in_stock): xhcheck {
  const short = lacking(cost, owned)
  if (!short) return xhcheck.can
  return short.type === itemtype.YINBI ? xhcheck.ybi : xhcheck.item
}
