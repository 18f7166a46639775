/** What the server says to each request of the villa. */

export const villa_saving = {
  bad: 0,
  /** She lacks a piece, or something is in the way. */
  refused: 1,
  done: 2,
} as const

/** A furnishing that cannot be is not kept. */
export const villa_plans = { listed: 0, changed: 1, refused: 2 } as const

export const gift_gathering = { nothing: 0, done: 1 } as const

export const villa_naming = {
  bad: 0,
  /** The name has words that nobody may use. */
  forbidden: 1,
  resting: 2,
  done: 3,
} as const

export const furniture_purchase = { bad: 0, sold_out: 1, short: 2, done: 3 } as const

/** To who sweeps away a leaf or a cobweb. */
export const villa_tidying = { bad: 0, tidy: 1, not_now: 2, failed: 3, done: 4 } as const

/** To who wants to see somebody else's villa. */
export const villa_visit = { closed: 0, open: 1 } as const

/** What the log of a villa tells. */
export enum villa_note {
  furnished = 1,
  visited = 2,
}
