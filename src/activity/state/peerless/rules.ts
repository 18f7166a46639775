import { gold } from '#core/growth/cost'
import { prices } from '#core/prices'
import type { AwardEntry } from '#core/tools/awards'

export const PEERLESS = 25

/** What the server says to who draws. */
export enum peerless_draw {
  refused = 0,
  short = 1,
  done = 2,
}

/** And to who exchanges. */
export enum peerless_exchange {
  over = 0,
  bad = 1,
  short = 2,
  sold_out = 3,
  done = 4,
}

/** How often each type of request draws, and in gold what a draw costs. */
export const DRAWS = [1, 10] as const
export const draw_cost: AwardEntry = gold(prices.peerless_draw)
/** Jade tokens that each draw brings beside its prize. */
export const PER_DRAW = 10
