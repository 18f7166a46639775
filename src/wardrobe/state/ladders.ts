import { item, type Price } from '#core/growth/cost'
import { by_steps, by_totals, type Ladder } from '#core/growth/ladder'
import { OZ_ITEM } from '#core/names/named-items'
import type { WardrobeRows } from '#core/tables/rows/wardrobe'

// Masks, fire hearts, pets, clothes of space, wings and the like have stepped tables, which `by_segments` reads as they are.

/** A row tells what has been paid on reaching its level. */
export const suit_levels = (rows: readonly WardrobeRows['CLOTHINS'][]): Ladder =>
  by_totals(rows, ({ level, cost }) => [level, [item(OZ_ITEM.xyjin, cost)]])

/** A row tells what has been paid on leaving its grade; the last cannot be left. */
export const suit_refinement = (rows: readonly WardrobeRows['CUSTOMADVANCE'][]): Ladder =>
  by_totals(rows.slice(0, -1), ({ type, cost }) => [type + 1, cost])

type Read<R> = (row: R) => readonly [step: number, price: Price]

function by_rows<R>(rows: readonly R[], read: Read<R>, ahead: number): Ladder {
  const prices = new Map(rows.map(read))
  return by_steps(Math.max(0, ...prices.keys()), (step) => prices.get(step + ahead))
}

/** A row tells the price of reaching it. */
export const by_next_row = <R>(rows: readonly R[], read: Read<R>): Ladder => by_rows(rows, read, 1)

/** A row tells the price of leaving it. */
export const by_current_row = <R>(rows: readonly R[], read: Read<R>): Ladder => by_rows(rows, read, 0)

/** The prices of a beast's stars are joined by "@". */
export function beast_stars({ star_cost }: { star_cost: string }): Ladder {
  const prices = star_cost.split('@')
  return by_steps(prices.length, (star) => prices[star])
}
