type NumberKey<T> = { [K in keyof T]: T[K] extends number ? K : never }[keyof T]

/** How far a row reaches: up to just below a bound, or up to the bound itself. */
type Reach<T> = { below: NumberKey<T> } | { to: NumberKey<T> }

/**
 * The row whose range holds the value, in a table of rising upper bounds. None holds what is above the last bound:
 * `tier_of(rows, damage, { below: 'dps_max' }) ?? rows.at(-1)`.
 */
export function tier_of<T>(rows: readonly T[], value: number, reach: Reach<T>): T | undefined {
  if ('below' in reach) return rows.find((row) => value < Number(row[reach.below]))
  return rows.find((row) => value <= Number(row[reach.to]))
}
