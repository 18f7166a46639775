import type { Cell } from '#core/tables/rows/cells'
import { awards } from '#core/tools/awards'
import { levels } from '#core/tools/levels'
import { type Cost, in_stock, item, type Price, shortage, silver, sum, UNTOLD } from './cost'
import { highest } from './highest'

/** A line of growth that is paid with things. The step from 0 to 1 unlocks it. */
export interface Ladder {
  readonly top: number
  /** Levels beyond the top cost nothing: ask `can_step` or `reach` whether there is a step. */
  cost(from: number, to: number): Cost
}

/** `price_of(n)` pays the step from n to n + 1. */
export const by_steps = (top: number, price_of: (level: number) => Price): Ladder => ({
  top,
  cost: (from, to) => sum(...Array.from({ length: Math.min(to, top) - from }, (_, step) => price_of(from + step))),
})

/** For what no table knows. */
export const NO_LADDER: Ladder = { top: 0, cost: () => [] }

const by_paid = (top: number, paid: (level: number) => Price): Ladder => ({
  top,
  cost: (from, to) => sum(awards.costc(sum(paid(Math.min(to, top))), sum(paid(from)))),
})

/** Each row tells a level and all that is paid up to it. The rows ascend. */
export function by_totals<R>(rows: readonly R[], read: (row: R) => readonly [level: number, total: Price]): Ladder {
  const totals = rows.map(read)
  return by_paid(totals.at(-1)?.[0] ?? 0, (level) => totals.findLast(([at]) => at <= level)?.[1])
}

/** A row of a stepped table. */
export type Segment = { readonly lv: number } | { readonly level: number }

export function last_level(rows: readonly Segment[]): number {
  const last = rows.at(-1)
  return last ? Number('lv' in last ? last.lv : last.level) : 0
}

/** Has a stepped table neither `<key>` nor `<key>_sum`? */
export const lacks_column = (rows: readonly object[], key: string): boolean =>
  rows.length > 0 && rows.every((row) => !(key in row || `${key}_sum` in row))

/**
 * A stepped table: `<key>_sum` is the total at a row's level, `<key>` the price of each level above it.
 * With `item` the columns are counts of that item, or of silver. The last row ends the line, unless its `top` is known from elsewhere.
 */
export const by_segments = <R extends Segment>(
  rows: readonly R[],
  { key = 'cost', item: id, top: told_top }: { key?: string; item?: Cell | 'silver'; top?: number } = {},
): Ladder => {
  const top = (rows.length && told_top) || last_level(rows)
  if (lacks_column(rows, key)) return by_steps(top, () => [UNTOLD])
  if (id === undefined) return by_paid(top, (level) => levels.cal_fd_cost(rows, level, key))
  return by_paid(top, (level) => {
    const count = levels.cal_fd_val(rows, level, key)
    return [id === 'silver' ? silver(count) : item(id, count)]
  })
}

/** A line whose every step is paid on several ladders, such as two columns of one table. */
export const together = (...ladders: readonly [Ladder, ...Ladder[]]): Ladder => ({
  top: Math.min(...ladders.map(({ top }) => top)),
  cost: (from, to) => sum(...ladders.map((ladder) => ladder.cost(from, to))),
})

/** Levels that begin at 1, with a price of its own for getting there. */
export const unlocked_by = (price: Price, levels: Ladder): Ladder => ({
  top: levels.top,
  cost: (from, to) => (from ? levels.cost(from, to) : sum(price, levels.cost(1, to))),
})

export interface Reach {
  level: number
  cost: Cost
}

interface Limits {
  cap?: number | undefined
  /** What other lines take from the same stock. */
  spent?: Cost
}

/** The highest level that the stock pays for, and its cost; `from` when it pays for none. */
export function reach(
  ladder: Ladder,
  from: number,
  { cap = ladder.top, spent = [] }: Limits = {},
  owned = in_stock,
): Reach {
  const paid = (to: number): boolean => !shortage([...spent, ...ladder.cost(from, to)], owned)
  const level = highest(from, Math.min(cap, ladder.top), paid)
  return { level, cost: ladder.cost(from, level) }
}

/** Is there a next step, and is it covered? What a red dot asks. */
export const can_step = (ladder: Ladder, from: number, cap = ladder.top, owned = in_stock): boolean =>
  from < Math.min(cap, ladder.top) && !shortage(ladder.cost(from, from + 1), owned)

const TIER = 7

/** Talent stars come in tiers: the last star of the tier that the next one belongs to. */
export const tier_end = (star: number): number => (Math.floor(star / TIER) + 1) * TIER
