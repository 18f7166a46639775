/** What the server may say to requests of the temple. */

export const prize_choice = { closed: 0, bad: 1, failed: 2, no_hero: 3, done: 4 } as const

export const worship = { bad: 0, done: 1, twice: 2 } as const

/** She has a rank back that she had lost. */
export const rank_return = { done: 0, refused: 1, failed: 2 } as const

export const rank_fight = { bad: 0, won: 1, lost: 2 } as const

/** What it says of the temple: has she worshipped today, or does that wait for her? */
export const temple_look = { worshipped: 0, waiting: 1 } as const
