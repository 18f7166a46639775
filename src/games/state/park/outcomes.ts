/** What the server says to each request of the park. */

export const park_entry = { over: 0, open: 1 } as const
export const park_start = { over: 0, no_ticket: 1, lost: 2, done: 3 } as const
/**
 * The numbers hold only within their own table: over is 0 above, 2 here and 1 in park_end, so a
 * state must be read with the table of its request.
 */
export const card_turning = { lost: 0, done: 1, over: 2 } as const
export const card_judging = { over: 0, lost: 2, unlike: 3, pair: 4, miss: 5, last: 8 } as const
export const park_end = { time_up: 0, over: 1, finished: 2 } as const
export const park_sweep = { unplayed: 0, no_ticket: 1, twice: 2, done: 3, over: 4 } as const
export const park_ranking = { over: 0, told: 1 } as const
