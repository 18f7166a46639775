/** What the server may say to who plunders palaces. What begins with `own` hinders herself, all else the other. */

/** To who looks at a palace. */
export const target_look = { bad: 0, resting: 1, told: 2, protected: 3, elsewhere: 4, secluded: 5, unseen: 6 } as const

/** To who is about to raid it. `held`: somebody else has raided it lately, and it may be wiser to wait. */
export const raid_check = { bad: 0, changed: 1, held: 2, free: 3, resting: 4, own_secluded: 5 } as const

export const raid_start = {
  bad: 0,
  no_target: 1,
  nobody: 2,
  used_up: 3,
  short: 4,
  too_strong: 5,
  done: 6,
  resting: 7,
  own_secluded: 8,
  own_full: 9,
  protected: 10,
  changed: 11,
  secluded: 12,
} as const

/** To who buys points for more raids. */
export const points_purchase = { too_poor: 0, done: 1, used_up: 2 } as const

/** To who protects her palace for a while. */
export const protection = { bad: 0, done: 1, twice: 2 } as const

/** To who closes it. */
export const seclusion = { done: 0, low_rank: 1, too_soon: 2, unprotected: 3 } as const

/** To who forbids somebody the market. */
export const sanctioning = { done: 0, bad: 1, twice: 2, short: 3, used_up: 4, twice_5: 5 } as const

/** To who sets a price on somebody. */
export const bounty_setting = {
  bad: 1,
  done: 2,
  too_poor: 3,
  twice: 4,
  too_little: 5,
  used_up: 6,
  herself: 7,
  secluded: 8,
} as const

/** To who decides what becomes of a captive. */
export const captive_fate = { bad: 0, twice: 1, done: 2, gone: 3, full: 4 } as const

export const captive_gift = { bad: 0, needless: 1, short: 2, done: 3 } as const

/** To who takes a captive into her household. */
export const captive_admission = { bad: 0, unwilling: 1, done: 2, full: 3 } as const

export const captive_release = { bad: 0, done: 1, unseen: 2, full: 3, gone: 4 } as const
