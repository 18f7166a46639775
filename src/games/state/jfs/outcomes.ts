/** What the server says at the boss of the martial artists, and to those who court the flower queen. */

export const champion_fight = { closed: 0, no_key: 1, unfought: 2, bad: 3, done: 4 } as const
export const bid = { closed: 0, too_poor: 1, done: 2 } as const
export const favour_claim = { bad: 0, early: 1, twice: 2, done: 3 } as const
