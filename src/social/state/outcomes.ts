/** What the server may say to requests about letters, friends, sworn companions and the schools of the palace. */

/** To who opens a letter: what hangs on it waits for her until she takes it. */
export const letter_opening = { unknown: 0, with_gift: 1, read: 2 } as const

/** To who takes what hangs on one. */
export const letter_gift_claim = { twice: 0, done: 1, nothing: 2, over: 3 } as const

export const claim_of_all_letters = { nothing: 0, done: 1 } as const

/** To who enters a gift code. `twice_6`: she has had another code of its kind. */
export const code_use = {
  unknown: 0,
  over: 1,
  twice: 2,
  used: 3,
  done: 5,
  twice_6: 6,
  done_7: 7,
  elsewhere: 8,
} as const

/** To who silences another player in the chat. */
export const muting = { refused: 0, done: 1, too_soon: 2 } as const

export const friend_search = { nobody: 0, found: 1 } as const

/** To who asks somebody to be her friend. `full` is the other's list. */
export const friend_request = {
  nobody: 0,
  own_full: 1,
  befriended: 2,
  done: 3,
  herself: 4,
  full: 5,
  twice: 6,
  declined: 7,
  declined_8: 8,
} as const

/** To who answers such a request. */
export const friend_answer = {
  declined: 0,
  bad: 1,
  nobody: 2,
  befriended: 3,
  refused: 4,
  full: 5,
  own_full: 6,
  done: 7,
  void: 8,
} as const

/** `sworn`: they are companions. */
export const friend_removal = { sworn: 0, no_friend: 1, done: 2, refused: 3 } as const

export const friend_naming = { bad: 0, done: 1, no_friend: 2 } as const

export const friend_visit = { bad: 0, twice: 1, used_up: 2, done: 3, elsewhere: 4, secluded: 5 } as const

export const visit_of_all = { nobody: 0, done: 1 } as const

/** To who takes the stamina that a friend has sent, or that all have. */
export const stamina_claim = { bad: 0, twice: 1, used_up: 2, done: 3, nothing: 4 } as const
export const stamina_claim_of_all = { used_up: 0, nothing: 1, done: 2 } as const

export const gift_purchase = { bad: 0, unknown: 1, used_up: 2, done: 3 } as const

export const gift_sending = { bad: 0, short: 1, no_friend: 2, used_up: 3, done: 4 } as const

/** To who looks at the consorts of somebody else. */
export const household_look = { no_friend: 0, told: 1, secluded: 2 } as const

/** To whatever only companions may ask. */
export const companion_look = { told: 0, no_companion: 1 } as const

export const note_sending = { done: 0, no_companion: 1, empty: 2, bad_words: 3, twice: 4 } as const

export const note_reading = { told: 0, nothing: 1 } as const

export const companion_feeding = { done: 0, rest_day: 1, full: 2, parting: 3, nothing: 4 } as const

/** To who ends the bond of companions. `present`: the other has been here too lately to be left without a word. */
export const companion_parting = { done: 0, parting: 1, twice: 2, asked: 3, too_poor: 4, present: 5 } as const

/** To who gives things for a task of both. `changed`: there are other tasks by now. */
export const companion_donation = {
  done: 0,
  no_companion: 1,
  changed: 2,
  changed_3: 3,
  short: 4,
  finished: 5,
  too_many: 6,
  short_7: 7,
} as const

export const companion_task_claim = {
  done: 0,
  no_companion: 1,
  changed: 2,
  changed_3: 3,
  twice: 4,
  twice_5: 5,
  bad: 6,
  early: 7,
} as const

/** What the server has found on the boards of a school. */
export const school_board = { apprentices: 0, masters: 1, nobody: 2 } as const

/** To who offers herself there as an apprentice. `parted`: she has left a school within a day. */
export const apprentice_notice = { low_level: 0, taken: 1, parted: 2, twice: 4, done: 5 } as const

/** To who offers herself as a master. */
export const master_notice = { low_level: 0, full: 1, unfinished: 2, parted: 3, twice: 4, done: 5 } as const

/** To who asks somebody to be her master or her apprentice. What begins with `own` hinders herself, all else the other. */
export const school_request = {
  gone: 0,
  own_level_to_learn: 1,
  own_master: 2,
  full: 3,
  twice: 5,
  asked_to_learn: 6,
  own_level_to_teach: 7,
  own_full: 8,
  taken: 9,
  parted: 10,
  asked_to_teach: 11,
  own_level_too_high: 12,
  level_too_high: 13,
  own_parted: 14,
  bad: 15,
  bad_16: 16,
  herself: 17,
  nobody: 18,
  low_level: 19,
  own_low_level: 20,
} as const

/** To who answers what others have asked of her in a school. What begins with `own` hinders herself. */
export const school_answer = {
  taken: 0,
  bad: 1,
  has_master: 2,
  low_level: 3,
  learner_declined: 4,
  bad_5: 5,
  own_full: 6,
  full: 7,
  teacher_declined: 8,
  teacher_gone: 9,
  parted: 10,
  graduated: 11,
  parting_gone: 12,
  too_poor: 13,
  learner_parted: 14,
  learner_gone: 15,
  own_master: 16,
  own_parted: 17,
  no_bond: 18,
  graduation_declined: 19,
  parting_declined: 20,
  graduation_gone: 21,
  no_learners: 22,
  no_teachers: 23,
  has_apprentice: 24,
  own_low_level: 25,
  low_level_26: 26,
  nobody: 27,
  own_full_28: 28,
} as const

export const school_requests_look = { nothing: 0, told: 1 } as const

export const school_bond_look = { no_bond: 0, told: 1 } as const

/** To who ends such a bond: the other must agree. */
export const school_parting = { done: 0, twice: 1, asked: 2, no_bond: 3 } as const

/** To who ends it alone. */
export const forced_parting = { no_bond: 0, too_poor: 1, done: 2, present: 3, no_bond_4: 4 } as const

/** To who graduates, or has her apprentice do so. */
export const graduating = { no_bond: 0, early: 1, done: 2, asked: 3, too_poor: 4, twice: 5 } as const

/** To a master who teaches her apprentice. */
export const teaching = { no_bond: 0, twice: 1, done: 2 } as const

export const sparring = { no_bond: 0, done: 2, elsewhere: 3 } as const

/** To who looks at the homework. `remembered`: there is none yet, and the last is proposed again. */
export const homework_look = { unassigned: 0, told: 1, nothing: 2, remembered: 3 } as const

export const homework_giving = { no_bond: 0, twice: 1, done: 2, too_many: 3 } as const

export const homework_return = { unfinished: 0, twice: 1, done: 2 } as const

/** To who looks how a game of hands has ended. */
export const hand_game_result = { bad: 1, over: 2, done: 3, gone: 4 } as const
