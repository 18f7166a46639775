/** What the server may say to who raises a guardian, its clothes and its gear. */

export const colour_opening = { bad: 0, unfilled: 1, twice: 2, done: 3 } as const

/**
 * Success is 6 here but 3 in the table above. A number has a meaning only within its own table, so
 * each reply has to be read with the one that belongs to it.
 */
export const colour_feeding = { bad: 0, closed: 1, top: 2, short: 3, no_silver: 4, locked: 5, done: 6 } as const

/**
 * With `done` at 0, success is falsy: compare with the table and don't test the state for truth.
 */
export const gear_growth = { done: 0, bad: 1, unknown: 2, top: 3, short: 4 } as const

export const gear_reset = { done: 0, bad: 1, unknown: 2, needless: 3 } as const

export const gear_exchange = { bad: 0, done: 1, short: 2 } as const

export const gear_opening = { done: 0, bad: 1, twice: 2, locked: 3, short: 4 } as const

export const secret_reset = { needless: 0, bad: 1, done: 2 } as const

export const secret_lesson = { bad: 0, no_guardian: 1, top: 2, short: 3, done: 4 } as const

export const secret_advance = { done: 0, bad: 1, no_guardian: 2, low_level: 3, short: 4 } as const

/**
 * The numbers are not continuous: 1 and 2 have no name here.
 */
export const form_opening = { bad: 0, short: 3, done: 4 } as const

export const form_growth = { bad: 0, short: 4, done: 5 } as const

export const look_opening = { bad: 0, done: 1, twice: 2, short: 3 } as const

export const clothes_opening = { done: 0, bad: 1, locked: 2, short: 3 } as const

export const clothes_growth = { bad: 0, done: 1, top: 2, short: 3, unknown: 4 } as const

export const dressing = { bad: 0, done: 1, locked: 2 } as const

export const guardian_waking = { done: 0, bad: 1, twice: 2, short: 3, no_silver: 4 } as const

export const guardian_reset = { done: 0, bad: 1, needless: 2 } as const

export const guardian_feeding = { done: 0, bad: 1, asleep: 2, top: 3, short: 4 } as const

export const guardian_star = { done: 0, bad: 1, asleep: 2, top: 3, short: 4, no_silver: 5 } as const

/**
 * `done` is not the last number; 7 is a refusal again.
 */
export const guardian_talent = {
  bad: 0,
  asleep: 1,
  full: 2,
  top: 3,
  short: 4,
  no_silver: 5,
  done: 6,
  star_first: 7,
} as const

/**
 * Here 3 is `twice`, while in `guardian_star` it is `top`.
 */
export const guardian_aid = { done: 0, bad: 1, asleep: 2, twice: 3 } as const
