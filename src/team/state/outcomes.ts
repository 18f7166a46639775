/** What the server may say to who explores, fishes and fights with others. */

export const career_result = { over: 4, spent: 5, done: 6 } as const

export const rival_search = { closed: 0, begun: 1, spent: 2 } as const

/**
 * show_ranking opens its list at told alone, which is 0, so a test for a truthy state would turn
 * it round.
 */
export const event_look = { told: 0, over: 2 } as const

/**
 * Success is 0 here. Jigsaw notes the time of the present under done and refuses the rest.
 */
export const daily_present = { done: 0, over: 2, twice: 4, tired: 5, no_hero: 6 } as const

/**
 * Unlike the daily present, the good outcome is not 0: the board's state is taken over only at 4.
 */
export const jigsaw_entry = { closed: 1, open: 4 } as const

export const catch_count = { done: 0, bad: 1, over: 2, no_room: 3, early: 4 } as const

export const fish_tale = { done: 0, bad: 1, over: 2, twice: 3, wrong: 4 } as const

export const dragon_wish = { done: 0, bad: 1, over: 2, too_few: 3, twice: 4 } as const

export const address_saving = { done: 0, incomplete: 2 } as const

export const fish_item = { done: 0, bad: 1, over: 2, short: 3, useless: 4 } as const

export const pond_opening = { done: 0, bad: 1, over: 2, has_room: 3, locked: 4, tired: 5 } as const

/**
 * FishRooms puts full, busy and begun into its text keys as numbers, such as teamfish021.12 for
 * busy, so a changed number has to change there too.
 */
export const pond_invitation = {
  done: 0,
  bad: 1,
  over: 2,
  no_room: 3,
  no_host: 4,
  full: 5,
  offline: 6,
  low_level: 7,
  elsewhere: 8,
  too_often: 9,
  herself: 10,
  declined: 11,
  busy: 12,
  begun: 13,
} as const

/**
 * The number also picks the text from Lang.teamfish032. After done, full and gone, the list of
 * rooms is asked for again.
 */
export const pond_joining = { done: 0, over: 2, has_room: 3, full: 6, gone: 7 } as const

/**
 * With none, FishRooms empties its invitations just as an empty list would.
 */
export const pond_list = { told: 0, none: 4 } as const

export const lake_box = { done: 0, bad: 1, over: 2, unbeaten: 3, twice: 4 } as const

export const lake_fight = { done: 0, closed: 1, over: 2, spent: 3, helped_enough: 4, beaten: 5, void: 6 } as const

export const lake_call = { done: 0, bad: 1, over: 2, short: 3, there: 4, last: 5 } as const

/**
 * Here 0 is bad and 1 is done, the reverse of the pond outcomes, so numbers must not be carried
 * from one group to another.
 */
export const challenge_claim = { bad: 0, done: 1, no_supply: 2, early: 3 } as const

export const challenge_prize = { void: 4, tired: 5, done: 6 } as const

export const room_start = { no_host: 0, unready: 4, begun: 5 } as const

export const battle_report = { unready: 4, done: 5, void: 6, done_before: 7, unknown: 8, settled: 9 } as const

export const item_choice = { bad: 3, used_up: 4, ready: 5, short: 6, done: 7 } as const

export const room_opening = { bad: 0, closed: 1, locked: 2, tired: 4, has_room: 5, no_hero: 6, done: 7 } as const

export const room_invitation = {
  bad: 0,
  closed: 1,
  no_room: 2,
  no_host: 3,
  seated: 4,
  offline: 5,
  low_level: 6,
  too_often: 7,
  full: 8,
  asked: 10,
} as const

/**
 * Joining a room succeeds with 10, joining a pond with 0; full is 4 here and 6 there.
 */
export const room_joining = {
  bad: 0,
  closed: 1,
  no_hero: 2,
  has_room: 3,
  full: 4,
  gone: 5,
  tired: 6,
  too_weak: 7,
  begun: 8,
  sent_away: 9,
  done: 10,
} as const

export const hero_choice = {
  bad: 0,
  closed: 1,
  no_room: 2,
  ready: 3,
  unusable: 4,
  taken: 5,
  no_hero: 6,
  locked: 7,
  done: 8,
} as const

/** To who asks whether an opponent has been found. */
export const rival_match = { closed: 0, searching: 1, found: 4 } as const
