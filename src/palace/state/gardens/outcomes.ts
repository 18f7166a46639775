/** What the server may say to requests about the gardens: who works there, who lives there, and the hive. */

/** To who sends people to work in the garden. */
export const garden_sending = {
  bad: 0,
  top: 1,
  bad_2: 2,
  done: 3,
  ill: 4,
  resting: 5,
  ill_6: 6,
  skilled: 7,
  taken: 8,
  talented: 9,
  attending: 11,
  with_treasure: 12,
  in_district: 13,
} as const

/** To who calls one of them back. */
export const garden_recall = { bad: 0, short: 1, done: 2, no_child_seat: 3, no_seat: 4, full: 5 } as const

export const garden_harvest = { bad: 0, nothing: 1, done: 2 } as const

export const garden_purchase = { bad: 0, short: 1, done: 2 } as const

export const hive_feeding = { bad: 0, top: 1, short: 2, done: 3 } as const

export const hive_skill_growth = { bad: 0, done: 1, top: 2, short: 3 } as const

/** To who lets people live in the palatial garden. */
export const retreat_entry = {
  bad: 0,
  ill: 1,
  resting: 2,
  ill_3: 3,
  engaged: 4,
  done: 5,
  full: 6,
  twice: 7,
  with_treasure: 8,
  in_district: 9,
} as const

/** To who calls one of them home. */
export const retreat_return = { bad: 0, no_seat: 1, no_child_seat: 2, consort_home: 3, child_home: 4, full: 5 } as const

export const retreat_seat_purchase = { done: 0, sold_out: 1, too_poor: 2 } as const

/** To who has one of them served wine. */
export const wine_serving = { done: 0, bad: 1, twice: 3, short: 4, capped: 5 } as const

/** To who takes what they give in return. */
export const wine_thanks = { done: 0, nothing: 3 } as const

export const banquet_growth = { done: 0, short: 3, short_4: 4, capped: 5 } as const
