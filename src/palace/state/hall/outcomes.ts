/** What the server may say to requests of the hall of memories: achievements, portraits and the relic. */

export const achievement_claim = { done: 0, bad: 1, early: 2, twice: 3 } as const

export const claim_of_all_achievements = { nothing: 0, done: 1 } as const

export const portrait_like = { done: 0, unknown: 1, twice: 2 } as const

/** To who writes a remark about a portrait. */
export const remark_writing = { done: 0, bad: 1, used_up: 2, silenced: 3 } as const

export const remark_like = { done: 0, twice: 1 } as const

export const relic_opening = { done: 0, bad: 1, locked: 2, twice: 3, short: 4, too_poor: 5 } as const

export const relic_growth = { done: 0, locked: 1, top: 2, bad: 3, bad_4: 4, short: 5, too_poor: 6 } as const
