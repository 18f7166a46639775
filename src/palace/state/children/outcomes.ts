/** What the server may say to requests about children: their names, lessons and weddings. */

export const child_naming = { bad: 0, done: 1, twice: 2, early: 3, empty: 4, taken: 5, bad_words: 6 } as const

/** To who gives a grown child its title. */
export const child_title = { bad: 0, done: 1, done_2: 2, early: 3, twice: 4, taken: 5, bad_words: 6 } as const

/** To who names all children that wait for it, or gives them their titles. */
export const naming_of_all = { nobody: 0, done: 1 } as const

/** To who names a child anew. */
export const child_renaming = { bad: 0, short: 2, taken: 3, early: 4, done: 5 } as const

/** To who asks whether a child has come of age, or speeds it up. */
export const child_growth = {
  bad: 0,
  nobody: 1,
  done: 2,
  grown: 3,
  short: 4,
  needless: 5,
  growing: 6,
  an_hour_off: 7,
} as const

/** To who teaches a child. `taught`: after its first lessons it is taught one by one. */
export const child_lesson = { bad: 0, nobody: 1, no_child: 2, taught: 3, top: 4, short: 5, done: 6 } as const

/** To who answers what a child has asked. */
export const child_answer = { twice: 0, bad: 1, grown: 2, done: 3 } as const

/** To who proposes a child to other palaces. */
export const child_proposal = {
  bad: 0,
  low_level: 1,
  done: 2,
  twice: 3,
  bad_gift: 4,
  nobody: 5,
  wed: 6,
  used_up: 7,
  ill: 9,
  linked: 10,
  wounded: 11,
  related: 12,
  busy: 13,
  in_garden: 14,
  with_treasure: 15,
  in_district: 16,
  in_training: 31,
} as const

export const proposal_end = { bad: 0, done: 1, wed: 2 } as const

/** To who asks for a child that lives at another palace. */
export const asking_back = {
  too_poor: 0,
  bad: 1,
  over: 2,
  too_poor_3: 3,
  done: 4,
  full: 5,
  busy: 6,
  twice: 7,
  palace_full: 8,
  elsewhere: 9,
} as const

/** What comes of a child whom another family asks back. */
export const handing_back = {
  bad: 0,
  done: 1,
  lapsed: 2,
  refused: 3,
  ill: 4,
  refused_before: 5,
  not_here: 6,
  elsewhere: 7,
} as const
