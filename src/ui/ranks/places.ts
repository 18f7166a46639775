import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { texts } from '#core/tools/texts'
import type { Awards } from '#ui/cells/AwardsUI'
import type { RankRowData } from '#ui/cells/MsjPhRender'

/** Who leads, the first place first. */
export interface Ranking<T = RankRowData> {
  rows: readonly T[] | undefined
  /** Without it there is no row of her own, unless she is `unplaced`. */
  own?: T | undefined
  /** What her row shows while she stands nowhere. */
  unplaced?: RankRowData | undefined
  /** So many are shown, also those that nobody has taken. */
  places?: number | undefined
  /** So many of them stand on a podium above the list. */
  podium?: number
  /** Where a record has its score, or the score in words; by default `point`. */
  score?: keyof T | ((record: T) => Cell)
  /** What else a row shows that its record calls otherwise. */
  look?(record: T): RankRowData
  /** They are guilds. */
  guilds?: boolean | undefined
  /** Over the place, the name and the score; the score's alone as one word. */
  heads?: readonly string[] | string | undefined
}

/** The places down to `bottom` and what they get. Without `top` they follow the tier before. */
export interface Tier {
  top?: number | undefined
  /** 0: all further places. */
  bottom: number
  award?: Awards | undefined
  /** In place of the places' numbers. */
  label?: string | undefined
  /** Her place is among them. */
  mine?: boolean
  /** Said of that, where it is no place. */
  note?: string
}

function row_of<T extends object>(record: T, { score, look }: Ranking<T>): RankRowData {
  const point = typeof score === 'function' ? score(record) : score && (record[score] as Cell)
  return { ...record, ...(score && { point }), ...look?.(record) }
}

/** Those on the steps get their medals. */
function placed(row: RankRowData, rank: number): RankRowData {
  return { ...row, rank, queen: rank <= 3 && !!row.name, queenRank: rank }
}

export function place_rows<T extends object>(ranking: Ranking<T>): RankRowData[] {
  const { rows = [], places = 0, podium } = ranking
  const taken = rows.map((record) => row_of(record, ranking))
  const free: RankRowData[] = Array(Math.max(0, places - taken.length)).fill({ empty: true })
  return [...taken, ...free].map((row, index) => placed(row, Number(row.rank) || index + 1)).slice(podium)
}

/** A place without a score is none. Whoever tells no place has that of her row in the list. */
export function own_row<T extends object>(ranking: Ranking<T>): RankRowData | undefined {
  if (!ranking.own) return ranking.unplaced && { ...ranking.unplaced, rank: Lang.wsb }
  const row = row_of(ranking.own, ranking)
  const listed = (ranking.rows?.indexOf(ranking.own) ?? -1) + 1
  const rank = Number(row.point) === 0 ? 0 : Number(row.rank) || listed
  return rank > 0 ? placed(row, rank) : { ...row, rank: Lang.wsb }
}

export const tier_rows = (tiers: readonly Tier[], rank: Cell = 0): Tier[] =>
  tiers.map((tier, index) => {
    const top = tier.top ?? (tiers[index - 1]?.bottom ?? 0) + 1
    return { mine: Number(rank) >= top && Number(rank) <= (tier.bottom || Infinity), ...tier, top }
  })

export const tier_text = ({ label, top = 1, bottom }: Tier): string =>
  label ??
  (bottom
    ? texts.format(Lang.rank_tier, top === bottom ? top : `${top}-${bottom}`)
    : texts.format(Lang.rank_tier_from, top))
