/** What the server may say to requests of the spirits' activity. */

export const payment_step = { closed: 0, done: 1, bad: 2, early: 3, twice: 4 } as const

export const spirit_draw = { closed: 0, bad: 1, short: 2, done: 3, no_place: 4 } as const
