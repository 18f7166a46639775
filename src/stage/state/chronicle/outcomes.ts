/** What the server may say to requests of the chronicle. */

export const chronicle_look = { unread: 0, told: 1 } as const

/** To who has read a section. */
export const section_reading = { bad: 0, twice: 1, earlier_first: 2, done: 3 } as const

/** To who exchanges points of fate for a consort, or for things. */
export const fated_consort = { bad: 0, short: 1, full: 2, done: 4, twice: 5, early: 6 } as const
export const fate_exchange = { bad: 0, short: 1, done: 3, early: 6 } as const

/** To who reports a battle of a side story. `ahead`: her companion must catch up first. */
export const side_story_fight = {
  bad: 0,
  locked: 1,
  changed: 2,
  done: 3,
  used_up: 4,
  no_companion: 5,
  ahead: 6,
  bad_7: 7,
  closed: 8,
} as const
