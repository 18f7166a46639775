/** What the server may say to requests about gems and the treasures in them. */

export const gem_growth = { bad: 0, top: 1, short: 2, done: 3 } as const

export const gem_star = {
  bad: 0,
  unknown: 1,
  top: 2,
  short: 3,
  unfit: 4,
  done: 5,
  /** One that she gives up still holds treasures. */
  inlaid: 6,
  low_level: 7,
  short_8: 8,
  too_poor: 9,
} as const

/** To who takes gems apart. `locked`: she has locked one herself. */
export const gem_breakdown = { bad: 0, done: 1, inlaid: 2, unfit: 3, locked: 4 } as const

export const gem_wearing = { bad: 0, unknown: 1, no_seat: 2, done: 3 } as const

export const gem_removal = { bad: 0, unworn: 1, done: 2 } as const

export const gem_rebirth = { bad: 0, done: 1, unfit: 2, worn: 3, too_poor: 4 } as const

/** To who has new attributes drawn for a gem, usual or rare ones. */
export const attribute_draw = { bad: 0, done: 1, short: 2 } as const

/** To who keeps or drops the usual ones. */
export const attribute_choice = {
  done: 0,
  unknown: 1,
  failed: 2,
  failed_3: 3,
  failed_4: 4,
  failed_5: 5,
  failed_6: 6,
  too_poor: 7,
} as const

/** To who keeps a rare one. */
export const rare_choice = { bad: 0, done: 1, failed: 2 } as const

export const wing_growth = { done: 0, unknown: 1, top: 2, capped: 3, short: 4 } as const

export const stamp_growth = { bad: 0, unknown: 1, top: 2, capped: 3, early: 4, short: 5, done: 6 } as const

/** To who gives up gems for a better one. */
export const gem_sublimation = { bad: 0, done: 1, short: 2, too_poor: 3 } as const

export const gem_talent = { done: 0, bad: 1, unknown: 2, capped: 3, top: 4, short: 5 } as const

/** To who raises all lines of a gem at once. */
export const full_growth = { done: 0, unknown: 1, short: 2 } as const

export const gem_composing = { bad: 0, bad_1: 1, worn: 2, short: 3, too_poor: 4, no_book: 5, done: 6 } as const

export const gem_copying = { done: 0, bad: 1, unknown: 2, unfit: 3, short: 4 } as const

export const treasure_composing = { bad: 0, done: 1, short: 2, no_book: 3 } as const

/** To who makes a treasure one of the next quality. */
export const treasure_infusing = { bad: 0, unknown: 1, short: 2, done: 3 } as const

/** To who merges two treasures of a kind. */
export const treasure_merging = { bad: 0, done: 1, top: 2, short: 3 } as const

/** To who merges all treasures of some types. */
export const merging_of_all = { short: 0, too_poor: 1, done: 2 } as const

export const treasure_inlaying = { bad: 0, done: 1, unknown: 2, no_seat: 3, twice: 4, unfit: 5 } as const

export const treasure_removal = { bad: 0, done: 1, empty: 2 } as const

export const treasure_refining = { unknown: 0, top: 1, nothing_chosen: 2, short: 3, too_poor: 4, done: 5 } as const

/** To who melts treasures down. */
export const treasure_melting = { bad: 0, nothing_chosen: 1, unfit: 2, short: 3, done: 4 } as const

/** To who opens a further seat for treasures in a gem. */
export const seat_opening = { bad: 0, done: 1, full: 2, short: 3, unfit: 4 } as const
