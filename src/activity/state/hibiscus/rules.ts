import { generator } from '#core/chance'
import { ApiTool, type Row } from '#core/tables/ApiTool'

/** What the server says to who begins a parade. */
export enum parade_start {
  refused = 0,
  bad = 1,
  short = 2,
  done = 3,
}

/** And to who ends it. */
export enum parade_end {
  refused = 0,
  bad = 1,
  done = 2,
}

/** What a parade costs: one of them, at its end. */
export const INCENSE = 3060
/** By slot: one that may win somebody over, one that doubles it, and one that nobody dodges so easily. */
export const FLOWERS: readonly number[] = [92_011, 92_012, 92_013]
/** Seconds of a parade. */
export const PARADE = 60
/** Who leads changes after so many seconds. */
export const CHANGE = 4 * 3600
/** How many lead, and how many come behind them. */
export const LEADERS = 3
export const FOLLOWERS = 3
/** Hearts that a flower wins at most. */
export const MOST = 2

/** Who walks in the parade of that time, in their order. */
export function walkers_at(now: number): Row<'FRYHERO'>[] {
  const next = generator(Math.floor(now / CHANGE))
  const rest = [...ApiTool.getAPI('FRYHERO')]
  const count = Math.min(rest.length, LEADERS + FOLLOWERS)
  return Array.from({ length: count }, () => rest.splice(Math.floor(next() * rest.length), 1)).flat()
}

/** How many flowers it takes at least to win them all. */
export const flowers_for = (walkers: readonly Pick<Row<'FRYHERO'>, 'resist'>[]): number =>
  walkers.reduce((sum, { resist }) => sum + Math.ceil(resist / MOST), 0)
