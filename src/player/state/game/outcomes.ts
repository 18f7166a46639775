/** What the server may say to requests about her role and her days. */

export const role_creation = {
  done: 1,
  /** The page tries another name by itself. */
  taken: 2,
  bad_signs: 3,
  too_long: 4,
  taken_by_other: 5,
  moving: 6,
} as const

export const name_check = {
  bad: 0,
  done: 1,
  bad_card: 2,
  no_match: 3,
  card_used_up: 4,
  in_review: 5,
  too_often: 6,
  busy: 7,
  twice: 8,
} as const

/** To who claims a task of the day, or a box for its points. */
export const task_claim = { bad: 0, early: 1, twice: 2, done: 3 } as const

/** To who claims the gift for a function that has opened. */
export const opening_gift = { bad: 0, done: 1, twice: 2 } as const

export const merger_gift = { none: 0, twice: 1, done: 2 } as const

export const desktop_gift = { twice: 0, done: 1 } as const

export const home_scene = { bad: 0, short: 1, owned: 2, done: 3 } as const

export const space_scene = { done: 0, bad: 1, short: 2, owned: 3 } as const

/** To who heals the wound that her avatar shows. */
export const healing = { healthy: 0, done: 1, too_poor: 2 } as const

export const blocking = { bad: 0, done: 1, full: 2, twice: 3 } as const

/** To who looks at somebody. */
export const look_up = { done: 1, elsewhere: 2, hidden: 3 } as const

/** The same, of somebody with whom she chats. */
export const contact_card = { bad: 0, done: 1, hidden: 2 } as const

export const signature = { bad_words: 0, done: 1, too_often: 2, muted: 3 } as const
