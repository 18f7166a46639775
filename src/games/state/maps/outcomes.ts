/** What the server says to each request of the treasure maps. */

export const map_composing = { bad: 0, done: 1, no_scraps: 2, short: 3, full: 4 } as const
export const map_digging = { gone: 0, done: 1 } as const
export const token_switching = { none: 0, on: 1, off: 2, spent: 3 } as const

export const secret_use = { bad: 0, unknown: 1, used: 2, too_many: 4, done: 5 } as const
export const secret_fight = { bad: 0, opened: 2, over: 3, no_help_left: 4, none_left: 5, done: 6, unfought: 7 } as const
/** What kind of fight it was: any other is a battle that she has seen. */
export const AT_ONCE = 2

export const secret_claim = { bad: 0, opened: 2, done: 4 } as const
