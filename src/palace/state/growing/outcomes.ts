/** What the server may say to requests about how people of the palace grow. `gone`: somebody is there no more. */

export const person_skill_growth = { bad: 0, short: 1, top: 2, done: 7, gone: 8 } as const

export const person_skill_reset = { bad: 0, needless: 1, too_poor: 2, done: 3, gone: 4 } as const

/** To who raises somebody's charm with treasures, and further with those of the second kind. */
export const charm_growth = { bad: 0, capped: 1, short: 2, top: 3, done: 4 } as const
export const further_charm_growth = { bad: 0, short: 1, top: 2, early: 3, done: 4 } as const

/** To who gives somebody a shining portrait. */
export const shine_choice = {
  bad: 0,
  nobody: 1,
  unowned: 2,
  short: 3,
  wrong_sex: 4,
  wrong_line: 5,
  too_young: 6,
  done: 7,
  twice: 8,
  gone: 9,
} as const

export const shine_growth = { bad: 0, done: 1, bad_2: 2, top: 3, short: 4, gone: 5 } as const

export const shine_reset = { needless: 0, done: 1, gone: 2 } as const

/** To who turns cards of such portraits into what raises them. */
export const shine_exchange = { bad: 0, done: 1, short: 2 } as const

/** To who unlocks the special portrait of a consort. */
export const special_portrait = { bad: 0, done: 1, short: 2, early: 3, twice: 4 } as const

/** What the server says when she makes something for a journey. */
export const luggage_making = { bad: 0, short: 1, poor: 2, done: 3 } as const

/** To who sends somebody on one. */
export const journey = {
  bad: 0,
  nobody: 1,
  ill: 2,
  too_young: 3,
  top: 4,
  used_up: 5,
  no_luggage: 6,
  busy: 7,
  closed: 8,
  bad_9: 9,
  short: 10,
  too_poor: 11,
  bad_luggage: 12,
  bad_13: 13,
  done: 14,
  failed: 15,
  gone: 16,
} as const

export const journey_reset = { bad: 0, needless: 1, too_poor: 2, done: 3, gone: 4 } as const
