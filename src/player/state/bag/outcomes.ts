/** What the server may say to who uses, buys, sells or makes things of her bag. */

export const stamina_use = { none_left: 0, short: 1, full: 2, done: 3 } as const

export const pack_opening = {
  short: 0,
  low_level: 1,
  used_up: 2,
  done: 3,
  /** Of the boxes of food that two companions share. */
  no_companion: 4,
  food_full: 5,
  food_used_up: 6,
} as const

export const item_sale = { bad: 0, done: 1, short: 2 } as const

export const item_purchase = {
  bad: 0,
  no_silver: 1,
  full: 2,
  done: 3,
  used_up: 4,
  too_poor: 5,
  too_many: 6,
  low_vip: 7,
  sold_out: 8,
} as const

export const heirloom_use = { bad: 0, done: 1, short: 2 } as const

export const item_crafting = { bad: 0, short: 1, no_silver: 2, done: 3 } as const

/** To who makes all that she can. */
export const crafting_of_all = { bad: 0, short: 1, done: 2 } as const

export const item_exchange = { refused: 0, done: 1, short: 2 } as const

/** To who has a craftsman double a thing. */
export const item_doubling = { bad: 0, short: 1, no_hero: 2, low_vip: 3, done: 4 } as const
