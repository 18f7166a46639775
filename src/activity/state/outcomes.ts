/** What the server may say to requests of the activities. */

export const fund_step = { twice: 0, bad: 1, early: 2, failed: 3, done: 4, closed: 5 } as const

export const wheel_claim = { closed: 0, early: 1, done: 2 } as const
