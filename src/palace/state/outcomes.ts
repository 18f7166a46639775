/** What the server may say to requests about the palace: its people, treasures, selections, studies and visits. */

/** What it says of a palace. `empty`: nobody lives there. */
export const palace_look = { empty: 0, told: 1 } as const

export const seat_purchase = { bad: 0, sold_out: 1, too_poor: 2, done: 3, full: 4 } as const

/** To who has people move to another palace. */
export const moving = {
  no_seat: 0,
  bad: 1,
  with_treasure: 2,
  ill: 3,
  engaged: 4,
  engaged_5: 5,
  linked: 6,
  in_district: 7,
  short: 8,
  done: 9,
  full: 10,
} as const

/** To who gives somebody a thing. */
export const person_gift = { bad: 0, done: 1, too_many: 2, short: 3, needless: 4 } as const

/** To who takes the child of another palace as her consort. */
export const suitor_choice = { gone: 0, too_poor: 2, done: 6, full: 7 } as const

export const fusion = { bad: 0, done: 1, short: 2, too_poor: 3 } as const

/** To who selects new consorts. */
export const selection_draw = { bad: 0, no_tickets: 1, done: 2, short: 3, full: 4, used_up: 5 } as const

/** To who claims what belongs to the consort of the season. */
export const selection_claim = { nothing: 0, bad: 1, done: 2 } as const

/** To who opens a box of the selection. */
export const selection_box = { short: 0, used_up: 1, bad: 2, over: 3, done: 4 } as const

/** To who opens a subject of study. */
export const subject_opening = { bad: 0, done: 1, early: 2, twice: 3 } as const

export const subject_lesson = { bad: 0, done: 1, short: 2 } as const

export const study_exchange = { bad: 0, done: 1, short: 2 } as const

/** To who trades with a merchant, or with all of them. */
export const trading = { done: 0, locked: 1, short: 2, used_up: 3, bad: 4, low_vip: 5 } as const
export const trading_with_all = { done: 0, nobody: 1, short: 2, used_up: 3, bad: 4, low_vip: 5 } as const

export const treasure_unsealing = { done: 0, bad: 1, short: 2, done_3: 3 } as const

export const treasure_growth = { bad: 0, top: 1, short: 2, done: 3 } as const

export const treasure_stars = { bad: 0, unowned: 1, top: 2, short: 3, done: 4 } as const

export const treasure_reset = { bad: 0, unowned: 1, needless: 2, done: 3 } as const

/** To who gives somebody a treasure to wear, or takes it back. */
export const treasure_wearing = {
  bad: 0,
  unowned: 1,
  wears_another: 2,
  unfit: 3,
  unfit_4: 4,
  twice: 5,
  done: 6,
} as const

/** To who takes the daily thanks of a treasure. */
export const treasure_thanks = { bad: 0, unowned: 1, twice: 2, twice_3: 3, done: 4 } as const

/** What becomes of each whom she sends on a visit. */
export const setting_out = { refused: 0, child_gone: 3, consort_gone: 4 } as const

/** To who buys another carriage for visits. */
export const carriage_purchase = { sold_out: 0, too_poor: 1, done: 2 } as const

/** To who welcomes somebody back from a visit. */
export const visit_end = { bad: 0, done: 2, early: 3 } as const

export const visit_speeding = { bad: 0, needless: 1, too_poor: 2, done: 3 } as const

export const speeding_of_all_visits = { needless: 0, too_poor: 1, done: 2 } as const
