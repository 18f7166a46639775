/** What the server may say to requests about what heroes wear, and about her collections. `unknown`: she has no such piece. */

/** To who activates a fruit or an artifact. */
export const activation = { done: 0, bad: 1, twice: 2, short: 3, too_poor: 4, early: 5 } as const

export const fruit_growth = { done: 0, unknown: 1, bad: 2, top: 3, short: 4, too_poor: 5 } as const

/** To who refines a fruit, or shakes things down from its tree. */
export const fruit_use = { unknown: 0, bad: 1, short: 2, done: 3 } as const

export const artifact_growth = { done: 0, unknown: 1, top: 2, short: 3, too_poor: 4, low_stage: 5 } as const

export const artifact_stage = { unknown: 0, top: 2, short: 3, done: 4 } as const

/** To who activates an element of an artifact. */
export const element_activation = { done: 0, unknown: 1, bad: 2, top: 3, short: 4 } as const

export const element_growth = { done: 0, unknown: 1, bad: 2, top: 3, short: 5 } as const

/** To who makes a piece of joint gear or a contraption. */
export const piece_making = { twice: 0, short: 1, done: 2 } as const

/** To who gives a piece of joint gear a place. */
export const joint_placing = { unknown: 0, full: 1, done: 2 } as const

export const joint_removal = { unknown: 0, done: 2 } as const

/** To who fills all places at once. */
export const joint_lineup = { none: 0, done: 1 } as const

export const place_opening = { bad: 0, short: 1, done: 2 } as const

export const joint_growth = { bad: 0, unknown: 1, top: 2, short: 3, done: 4 } as const

export const link_growth = { done: 0, unknown: 1, bad: 2, top: 3, capped: 4, short: 5 } as const

export const joint_star = { unknown: 0, top: 1, short: 2, done: 3 } as const

/** To who raises the talent of joint gear or of a contraption. */
export const talent_step = { unknown: 0, top: 1, capped: 2, short: 3, too_poor: 4, done: 5 } as const

export const joint_reset = { unknown: 0, needless: 1, done: 2 } as const

export const link_reset = { done: 0, unknown: 1, needless: 2 } as const

export const contraption_wearing = { no_hero: 0, bad: 1, unknown: 2, done: 3 } as const

export const contraption_removal = { unknown: 0, unworn: 1, done: 2 } as const

/** To who raises the level or the star of a contraption. */
export const contraption_growth = { unknown: 0, top: 1, short: 2, done: 3 } as const

export const contraption_exchange = { unknown: 0, unfit: 1, too_good: 2, done: 3 } as const

export const art_learning = { done: 0, twice: 1, bad: 2, short: 3 } as const

export const art_wearing = { done: 0, no_hero: 1, unknown: 2, worn: 3 } as const

export const art_removal = { done: 0, unknown: 1, unworn: 2 } as const

export const art_growth = { done: 0, unknown: 1, bad: 2, top: 3, short: 4 } as const

export const art_star = { done: 0, unknown: 1, top: 2, short: 3 } as const

export const art_talent = { done: 0, unknown: 1, top: 2, capped: 3, short: 4, too_poor: 5 } as const

export const art_exchange = { no_main: 0, unknown: 1, unfit: 2, too_good: 3, done: 4 } as const

/** To who opens a slot of a contraption or an art. */
export const slot_opening = { unknown: 0, bad: 1, short: 2, done: 3 } as const

export const slot_filling = { no_main: 0, no_slot: 1, unknown: 2, unfit: 3, twice: 4, too_good: 5, done: 6 } as const

export const gem_refining = { done: 0, unknown: 1, top: 2, capped: 3, short: 4, too_poor: 5 } as const

/** To who feeds one of the lines beside equipment. */
export const line_feeding = {
  no_hero: 0,
  top: 1,
  short: 2,
  early: 3,
  early_4: 4,
  early_5: 5,
  nothing_chosen: 6,
  too_poor: 7,
  done: 8,
} as const

export const title_growth = { bad: 0, no_hero: 1, locked: 2, top: 3, short: 4, done: 9 } as const

export const title_rise = { bad: 0, no_hero: 1, low_level: 2, top: 3, short: 4, done: 5 } as const

/** To who feeds a seal or a beast soul of a hero. */
export const seal_feeding = {
  done: 0,
  unknown: 1,
  short: 2,
  top: 3,
  early: 4,
  short_5: 5,
  too_poor: 6,
  used_up: 7,
} as const

/** The same, of a seal of ice or a holy one. */
export const late_seal_feeding = { top: 3, short: 4, unknown: 5, too_poor: 6, done: 7 } as const

export const seal_awakening = { done: 0, unknown: 1, early: 2, twice: 3, short: 4, locked: 5, too_poor: 6 } as const

export const late_seal_awakening = {
  no_hero: 0,
  unknown: 1,
  early: 2,
  short: 3,
  locked: 4,
  too_poor: 5,
  done: 6,
} as const

/** To who burns spare equipment. */
export const burning = { bad: 0, done: 1, short: 2 } as const
