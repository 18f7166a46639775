/** What the server may say to who signs in, shares, takes another name or buys tries. */

export const sign_in = { twice: 1, bad: 2, done: 3 } as const

/** To who makes up for a day that she has missed. */
export const late_sign_in = { none_left: 1, bad: 2, too_poor: 3, done: 4 } as const

export const sign_in_gift = { bad: 0, early: 1, twice: 2, done: 3 } as const

export const share_gift = { twice: 0, done: 1 } as const

/** To who shares news of hers, or has seen them and will not. */
export const share_event = { bad: 0, over: 1, twice: 2, done: 3, declined: 4 } as const

export const renaming = {
  done: 0,
  no_name: 1,
  failed: 2,
  taken: 3,
  too_long: 4,
  no_card: 5,
  bad_signs: 6,
  too_early: 7,
  bad_words: 8,
} as const

/** To who buys more tries of something. */
export const tries_purchase = { bad: 0, used_up: 2, done: 3, too_poor: 5 } as const
