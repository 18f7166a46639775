/** What the server may say to requests about consorts who are summoned: their favour, bonds and names. */

/** `changed`: she is not as the page has her, which asks for her again. */
export const summoning = {
  changed: -1,
  bad: 0,
  short: 2,
  done: 3,
  resting: 9,
  ill: 10,
  on_visit: 12,
  full: 15,
} as const

/** To who shortens a consort's rest. */
export const rest_speeding = { bad: 0, needless: 1, used_up: 2, done: 3 } as const

/** To who uses the skill of a race, which may stand for many summons. */
export const racial_skill_use = { bad: 0, short: 1, used_up: 2, locked: 3, done: 4 } as const

export const racial_skill_exchange = { bad: 0, none_left: 1, short: 2, done: 3 } as const

export const bond_unlocking = {
  bad: 0,
  twice: 1,
  earlier_first: 2,
  low_favour: 3,
  early: 4,
  short: 5,
  done: 6,
  bad_7: 7,
} as const

export const unlocking_of_all_bonds = { bad: 0, nothing: 1, done: 2 } as const

/** To who grants a consort a name. */
export const name_granting = { bad: 0, short: 1, done: 2, taken: 3 } as const
