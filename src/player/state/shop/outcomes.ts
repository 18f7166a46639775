/** What the server may say in the shops. */

export const shop_purchase = {
  bad: 0,
  withdrawn: 1,
  done: 2,
  sold_out: 3,
  too_poor: 4,
  no_silver: 5,
  stage_first: 6,
  low_vip: 7,
  few_points: 8,
} as const

export const shop_refresh = { bad: 0, too_poor: 1, done: 2 } as const

export const auto_buying = { bad: 0, done: 1, failed: 2 } as const

/** What keeps whoever shall wear it from a skin: she has it, lacks its hero, or finds it in her post. */
const OBSTACLES = { bad: 0, owned: 1, no_hero: 2, given: 3 } as const

export const skin_purchase = {
  ...OBSTACLES,
  too_poor: 4,
  no_zijin: 5,
  done: 6,
  elsewhere: 7,
  used_up: 8,
  no_cards: 9,
  no_friend: 10,
} as const

/** To who asks a friend for a skin. */
export const skin_request = { ...OBSTACLES, twice: 4, done: 5 } as const

/** To who looks into the shop's post. */
export const skin_letters = { none: 0, told: 1 } as const
