/** The rules of a game of pairs, for a trial on this device and for the server alike. */
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'

export const PARK = 174
export const PAIRS = 8
/** Seconds in which all pairs must be found. */
export const LIMIT = 300
/** So many tickets are played at once at most. */
export const SWEEP = 20

/** The server names a card by its treasure: their numbers follow this one. */
export const FIRST_TREASURE = 9110

/** The treasure whose picture that card has: the first ones of the table are in the game. */
export const treasure_on = (card: number): number => ApiTool.getAPI('BAOJU')[card - 1]?.id ?? 0

/** Which picture lies on each of the sixteen places. */
export function deal(next: () => number): number[] {
  const cards = Array.from({ length: 2 * PAIRS }, (_, place) => 1 + (place % PAIRS))
  for (let place = cards.length - 1; place > 0; place--) {
    const other = Math.floor(next() * (place + 1))
    const card = cards[place] ?? 0
    cards[place] = cards[other] ?? 0
    cards[other] = card
  }
  return cards
}

/** What a pair has brought. */
export interface Points {
  treasure: number
  clear: number
  combo: number
}

/** A game as far as it has come. */
export class Pairs {
  found = 0
  combo = 0
  longest = 0
  score = 0

  /** Two cards that are alike. A treasure of hers adds its level. */
  pair(treasure = 0): Points {
    this.found++
    this.combo++
    this.longest = Math.max(this.longest, this.combo)
    const row = ApiTool.getAPINode('PLAYGROUNDPOINT', { combo: this.combo })
    const points = { treasure, clear: row?.point_clear ?? 0, combo: row?.point_combo ?? 0 }
    this.score += points.treasure + points.clear + points.combo
    return points
  }

  miss(): void {
    this.combo = 0
  }
}

/** Two heroes who know everybody's cards add something for who has them. */
export const bonuses = (owns: (mid: number) => boolean): number[] =>
  Object.entries(Lang.spark04).map(([mid, bonus]) => (owns(Number(mid)) ? Number(bonus) : 0))

/** Under which numbers the server tells what they have added, in the same order. */
export const BONUS_KEYS = [316, 317]

export const park_award = (score: number): string =>
  String(
    ApiTool.getAPI('PLAYGROUNDAWARD').find(({ point_min, point_max }) => score >= point_min && score <= point_max)
      ?.award ?? '',
  )
