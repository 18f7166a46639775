/** What the server says to each request of the races: those of the palace, then those between servers. */

export const race_info = { done: 0 } as const
export const rider_choice = { done: 0, bad: 1, unfit: 2, gone: 3 } as const
export const race_start = { done: 0, bad: 1, no_rider: 2, none_left: 3, gone: 4 } as const
export const race_end = { done: 0, bad: 1, unknown: 2, lost: 3, wrong: 4 } as const
export const quick_races = { done: 0, bad: 1, no_rider: 2, none_left: 3, no_tool: 4 } as const
export const race_purchase = { done: 0, too_poor: 1, no_more: 2 } as const
export const race_cheer = { done: 0, closed: 1 } as const

export const world_info = { unopened: 2, closed: 3, open: 4 } as const
export const race_status = { running: 4, over: 5 } as const
export const world_choice = { closed: 0, bad: 1, over: 2, unfit: 3, done: 4, gone: 5 } as const
export const world_start = {
  closed: 0,
  bad: 1,
  over: 2,
  none_left: 3,
  /** Others race on; she does not. */
  not_now: 4,
  no_hero: 5,
  no_rider: 6,
  done: 7,
  gone: 8,
} as const
export const world_end = { closed: 0, bad: 1, over: 2, unknown: 3, done: 4, lost: 5 } as const
export const world_purchase = { closed: 0, bad: 1, over: 2, wrong: 3, no_more: 4, too_poor: 5, done: 6 } as const
export const world_like = { refused: 0, done: 1 } as const
