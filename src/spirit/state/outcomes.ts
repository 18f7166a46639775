/** What the server may say to requests about spirits: who catches, raises and arms them, and their activity. */

export const payment_step = { closed: 0, done: 1, bad: 2, early: 3, twice: 4 } as const

export const spirit_draw = { closed: 0, bad: 1, short: 2, done: 3, no_place: 4 } as const

/** To who looks for spirits. `waiting`: she has met one before, and has not decided yet. */
export const spirit_search = {
  waiting: 0,
  bad: 1,
  short: 2,
  locked: 3,
  no_stamina: 4,
  found: 5,
  only_things: 6,
  full: 7,
} as const

/** To who tries to catch the one that she has met. */
export const spirit_catching = { bad: 0, gone: 1, too_poor: 2, unfit: 3, short: 4, lost: 5, caught: 6 } as const

/** To who names a spirit for the first time, and later. */
export const spirit_naming = { bad: 0, no_spirit: 1, bad_words: 2, done: 3 } as const
export const spirit_renaming = {
  too_long: 0,
  taken: 1,
  no_spirit: 2,
  bad_signs: 3,
  too_poor: 4,
  done: 5,
  bad_words: 6,
} as const

/** To who changes a lineup of spirits. */
export const spirit_lineup = { bad: 1, bad_2: 2, no_spirit: 3, low_level: 4, done: 5, assists: 6 } as const

export const spirit_growth = { bad: 0, bad_1: 1, capped: 2, bad_3: 3, short: 4, done: 5 } as const

export const spirit_stars = { bad: 0, top: 1, bad_2: 2, short: 3, done: 4, too_poor: 5 } as const

export const spirit_talent = { bad: 0, top: 1, capped: 2, no_spirit: 3, short: 4, too_poor: 5, done: 6 } as const

export const spirit_glow = { bad: 0, no_spirit: 1, top: 2, short: 3, done: 4 } as const

/** To who raises a spirit's body, or the help that it gets from a hero. */
export const spirit_line = {
  bad: 0,
  no_spirit: 1,
  locked: 2,
  top: 3,
  short: 4,
  too_poor: 5,
  early: 6,
  done: 7,
} as const

export const spirit_rebirth = { bad: 0, nothing_chosen: 1, too_poor: 2, done: 3 } as const

/** To who turns common souls into those of a spirit. */
export const spirit_soul_turning = { bad: 0, unknown: 1, short: 2, done: 3 } as const

/** To who rolls anew how a spirit grows. */
export const growth_rolling = { bad: 0, no_spirit: 1, short: 2, done: 3, all_locked: 4 } as const

/** To who gives spirits up for things. `helped`: others assist it. */
export const spirit_refining = { bad: 0, no_spirit: 1, fights: 2, on_sale: 3, done: 4, assists: 5, helped: 6 } as const

/** To who makes one spirit of two. */
export const spirit_fusion = { bad: 0, no_spirit: 1, fights: 2, on_sale: 3, unfit: 4, assists: 5, done: 6 } as const

/** To who has a spirit read a book of skills: of its special one, or of the others. */
export const spirit_study = {
  bad: 0,
  no_spirit: 1,
  short: 2,
  no_book: 3,
  twice: 4,
  full: 5,
  short_6: 6,
  too_poor: 7,
  special_done: 8,
  done: 9,
} as const

export const skill_book_making = { bad: 0, short: 1, done: 2 } as const

export const spirit_weapon_making = { bad: 0, short: 1, done: 2 } as const

export const spirit_weapon_wearing = { bad: 0, no_weapon: 1, unfit: 2, done: 3 } as const

export const spirit_weapon_removal = { bad: 0, unworn: 1, done: 2 } as const

/** To who raises the level or the stars of a spirit's weapon. */
export const spirit_weapon_growth = { bad: 0, top: 1, short: 2, done: 3 } as const

export const spirit_weapon_talent = { bad: 0, top: 1, capped: 2, short: 3, too_poor: 4, done: 5 } as const
