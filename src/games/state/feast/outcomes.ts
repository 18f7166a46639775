/** What the server says to each request of the feast. */

export const feast_entry = { open: 1, unopened: 2, settling: 3 } as const

/** To who unlocks a pot. */
export const pot_unlocking = { bad: 0, done: 1, closed: 2, wrong: 3, not_yet: 4, no_money: 5 } as const

export const cooking = { bad: 0, done: 1, closed: 2, wrong: 3, short: 4, few_pots: 5, too_many: 6, no_pot: 7 } as const

/** To who takes a dish from its pot. */
export const serving = { bad: 0, done: 1, closed: 2, wrong: 3, early: 4 } as const

export const speeding = { bad: 0, done: 1, closed: 2, wrong: 3, ready: 4, no_money: 5 } as const

/** To who invites. */
export const inviting = { bad: 0, done: 1, closed: 2, short: 3, wrong_hour: 4, ill: 5, twice: 6 } as const

export const feast_claim = { bad: 0, done: 1, closed: 2, early: 3, twice: 4 } as const

export const curing = { bad: 0, done: 1, healthy: 2, no_money: 5 } as const

/** To who seasons a dish of somebody else. */
export const spicing = {
  bad: 0,
  closed: 1,
  over: 2,
  nobody: 3,
  ill: 4,
  changed: 5,
  twice: 6,
  short: 7,
  done: 8,
} as const

export const eating = {
  bad: 0,
  closed: 1,
  over: 2,
  nobody: 3,
  ill: 4,
  used_up: 5,
  gone: 6,
  /** The table is no longer as she sees it. */
  eaten: 7,
  cleared: 8,
  uninvited: 9,
  no_friend: 10,
  changed: 11,
  twice: 12,
  short: 13,
  done: 14,
} as const

/** To who wants to fight for an ingredient. */
export const steal_start = { bad: 0, granted: 1 } as const

/** To who puts a mask on, or takes it off. */
export const masking = { done: 1, closed: 2 } as const

/** To who asks for the face behind a mask. */
export const unmasking = { done: 1, closed: 2, short: 3 } as const

/** What came of that fight. */
export const steal_end = {
  bad: 0,
  closed: 1,
  ill: 2,
  wrong: 3,
  used_up: 4,
  guarded: 5,
  gone: 6,
  won: 7,
  lost: 8,
} as const

/** To who asks whom she could visit. */
export const suggesting = { bad: 0, closed: 1, wrong: 2, nobody: 3, done: 4 } as const

/** What can be claimed at a feast. */
export enum feast_list {
  tasks = 1,
  feats = 2,
}

/** To who claims the tiers of points that she has reached. */
export const shty_claim = { bad: 0, closed: 2, early: 3, twice: 4, done: 7 } as const

/** To who fights the boss of a feast. */
export const shty_fight = { bad: 0, unopened: 1, closed: 2, used_up: 3, done: 6 } as const
