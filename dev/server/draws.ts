import { chance } from '#core/chance'
import { total_rate, type Weighted } from '#core/tools/odds'

/** Of so many draws in a row one at least is rare. */
interface Pity<T> {
  every: number
  rare(row: T): boolean
  /** Kept in her corner: the draws since the last rare one. */
  kept: { misses: number }
}

/** Rows without a weight are drawn only where none has one: a prize that comes by pity alone. */
function pick<T extends Weighted>(rows: readonly T[]): T {
  let rest = chance.next() * total_rate(rows)
  const passed = ({ rate = 0 }: T) => {
    rest -= rate
    return rest < 0
  }
  const row = rows.find(passed) ?? chance.pick(rows)
  if (!row) throw new Error('There is nothing to draw')
  return row
}

/** By pool. */
export type Misses = Record<number, { misses: number }>

/** The draws of that pool since its last great prize. */
export function misses_of(pools: Misses, pool: number): { misses: number } {
  pools[pool] ??= { misses: 0 }
  return pools[pool]
}

/** Draws so many times by the rows' weights. */
export function draw<T extends Weighted>(rows: readonly T[], times: number, pity?: Pity<T>): T[] {
  return Array.from({ length: times }, () => {
    if (!pity) return pick(rows)
    const { every, rare, kept } = pity
    const row = pick(kept.misses + 1 >= every ? rows.filter(rare) : rows)
    kept.misses = rare(row) ? 0 : kept.misses + 1
    return row
  })
}
