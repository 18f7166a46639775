/** Something that can be drawn, with its weight: an entry of "4#901#3#250", or a row that is given one. */
export interface Weighted {
  rate?: number | undefined
}

export const total_rate = (rows: readonly Weighted[]): number => rows.reduce((all, { rate = 0 }) => all + rate, 0)

/** The chance of a draw, all in all, where of so many draws in a row one at least brings what else comes by `odds`. */
export const sure_odds = (odds: number, every: number): number => odds / (1 - (1 - odds) ** every)

/**
 * How likely one draw from `all` gives one of `some`, as "2.5%". A chance, however small, is never written as none, and one
 * that nobody knows as a dash.
 */
export function odds_text(some: readonly Weighted[], all: readonly Weighted[]): string {
  const percent = (100 * total_rate(some)) / total_rate(all)
  if (Number.isNaN(percent)) return '—'
  return `${Number(percent < 1 ? percent.toPrecision(2) : percent.toFixed(2))}%`
}
