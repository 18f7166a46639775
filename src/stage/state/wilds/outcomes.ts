/** What the server may say to requests of the wild domain. */

export const assigning = { bad: 0, done: 1, kept: 2, nobody: 5 } as const

/**
 * Success has no number of its own across these tables: `done` is 1 here, 4 in recruiting and 6 in
 * route_fight. Compare a state only with the table of its own request.
 */
export const yield_claim = { bad: 0, done: 1, nothing: 2, locked: 3 } as const

export const seat_purchase = { bad: 0, done: 1, short: 2 } as const

export const recruiting = { bad: 0, full: 1, no_fortune: 3, done: 4, short: 5 } as const

export const district_opening = { bad: 0, early: 1, twice: 2, done: 3 } as const

export const speeding = { bad: 0, resting: 1, short: 2, done: 3 } as const

export const tale_telling = { bad: 0, twice: 1, too_early: 2, done: 3 } as const

export const route_fight = { bad: 0, unfought: 1, no_fortune: 2, spent: 4, earlier_first: 5, done: 6, open: 7 } as const

export const army_growth = { bad: 0, locked: 1, top: 2, short: 3, done: 4 } as const

export const evil_growth = { bad: 0, top: 1, short: 2, done: 3 } as const

/**
 * The same words carry other numbers than in army_growth: `top` is 1 here and 2 there.
 */
export const morale_growth = { bad: 0, top: 1, short: 2, locked: 3, done: 4 } as const

export const ship_sending = { bad: 0, no_marrow: 1, too_poor: 2, done: 3, away: 4 } as const
