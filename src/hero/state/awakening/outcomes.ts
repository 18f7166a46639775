/**
 * What the server may say to requests about what heroes have late in the game: awakened forms, assist teams, formations,
 * keepsakes, mayflies, embodiments and heir skills. `unknown`: she has no such thing.
 */

/** To who opens an assist team, or has a hero join it. */
export const assist_joining = { bad: 0, twice: 1, no_hero: 2, unknown: 3, short: 4, done: 5 } as const

export const assist_growth = { unknown: 0, top: 1, capped: 2, short: 3, done: 5 } as const

/** To who gives a lineup an assist team, or takes it away. */
export const assist_choice = { bad: 0, unknown: 1, locked: 2, taken: 3, done: 4 } as const

/** To who awakens a form of a hero. */
export const form_awakening = { bad: 0, twice: 1, short: 4, done: 5, too_poor: 6 } as const

export const form_star = { unknown: 0, top: 1, short: 2, done: 3, too_poor: 4 } as const

export const form_skill = { unknown: 0, bad: 1, short: 2, done: 4 } as const

export const form_skill_reset = { unknown: 0, needless: 1, done: 2 } as const

export const form_holiness = { unknown: 0, unknown_1: 1, unknown_2: 2, top: 3, capped: 4, short: 5, done: 6 } as const

export const holiness_reset = { needless: 0, done: 1 } as const

export const mayfly_unlocking = { bad: 0, no_hero: 1, locked: 2, twice: 3, short: 4, too_poor: 5, done: 6 } as const

/** To who binds a mayfly to a hero. */
export const mayfly_binding = {
  bad: 0,
  no_hero: 1,
  unknown: 2,
  unknown_3: 3,
  unbound: 4,
  short: 5,
  done: 6,
  twice: 7,
} as const

export const mayfly_growth = {
  faulty: 0,
  no_hero: 1,
  unknown: 2,
  unbound: 3,
  top: 4,
  bad: 5,
  short: 6,
  too_poor: 7,
  done: 8,
} as const

export const mayfly_advance = {
  done: 0,
  bad: 1,
  no_hero: 2,
  low_level: 3,
  unknown: 4,
  unbound: 5,
  top: 6,
  short: 7,
} as const

export const keepsake_making = { bad: 0, done: 1, none: 2, twice: 3, short: 4 } as const

export const keepsake_star = { bad: 0, done: 1, top: 2, short: 3 } as const

export const keepsake_growth = { bad: 0, done: 1, short: 2 } as const

/** To who has a new attribute drawn for a keepsake. */
export const keepsake_draw = {
  bad: 0,
  done: 1,
  unknown: 2,
  short: 3,
  too_poor: 4,
  no_gold: 5,
  few_stars: 6,
  /** She has not chosen yet what becomes of the last one. */
  undecided: 7,
  undecided_8: 8,
} as const

export const keepsake_choice = { bad: 0, done: 1, nothing: 2 } as const

/** To who protects an attribute from being drawn anew. */
export const keepsake_lock = { bad: 0, done: 1, unknown: 2, no_seat: 3, too_many: 4 } as const

export const keepsake_refining = { bad: 0, unknown: 1, top: 2, short: 3, done: 4 } as const

export const keepsake_talent = { done: 0, bad: 1, top: 2, capped: 3, unknown: 4, short: 5, too_poor: 6 } as const

/** To who has two keepsakes exchange their progress. */
export const keepsake_exchange = { bad: 0, other_star: 1, low_talent: 2, other_talent: 3, short: 4, done: 5 } as const

/** To who breaks down pieces of keepsakes, or of formations. */
export const keepsake_breakdown = { bad: 0, done: 1, bad_number: 2 } as const
export const formation_breakdown = { failed: 0, short: 1, done: 2 } as const

export const formation_making = { bad: 0, done: 1, twice: 2, short: 3, too_poor: 4 } as const

export const formation_growth = { bad: 0, done: 1, unknown: 2, short: 3, too_poor: 4 } as const

export const formation_eye = { bad: 0, unknown: 1, top: 2, short: 3, done: 4 } as const

export const formation_refining = {
  bad: 0,
  unknown: 1,
  low_level: 2,
  capped: 3,
  failed: 4,
  short: 5,
  too_poor: 6,
  done: 7,
} as const

/** To who raises the art of a formation. */
export const formation_art = {
  bad: 0,
  unknown: 1,
  early: 2,
  early_3: 3,
  early_4: 4,
  short: 5,
  too_poor: 6,
  done: 7,
} as const

export const formation_reset = { bad: 0, done: 1, needless: 2 } as const

/** To who gives lineups their formations. */
export const formation_choice = { bad: 0, done: 1, unknown: 2, bad_lineup: 3, locked: 4 } as const

export const barrier_growth = { done: 1, top: 2, short: 3 } as const

/** To who turns common souls into pieces of a formation or an embodiment. */
export const soul_exchange = { bad: 0, done: 1, short: 2 } as const

/** To whatever she does with an embodiment. */
export const embodiment_change = { bad: 0, done: 1, short: 2, top: 3, too_poor: 4 } as const

/** To who gives a hero heir skills, or takes them off. */
export const heir_wearing = { bad: 0, no_hero: 1, unfit: 2, no_slot: 3, nothing: 4, nothing_5: 5, done: 6 } as const

export const heir_slot = { bad: 0, done: 1, short: 2 } as const

export const heir_star = { unknown: 0, top: 1, short: 2, done: 3 } as const

export const heir_star_reset = { unknown: 0, needless: 1, done: 2 } as const

export const heir_advance = { done: 0, unknown: 1, top: 2, few_stars: 3, short: 4 } as const

export const heir_advance_reset = { done: 0, unknown: 1, needless: 2 } as const
