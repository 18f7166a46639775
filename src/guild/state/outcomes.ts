/** What the server may say to what somebody does about a guild. */

export const founding = {
  bad: 0,
  bad_name: 1,
  bad_badge: 2,
  has_guild: 3,
  low_level: 4,
  name_taken: 5,
  too_poor: 6,
  bad_notice: 7,
  done: 8,
  low_rank: 9,
  resting: 10,
} as const

export const application = {
  has_guild: 0,
  waits: 1,
  /** There is no such guild any more. */
  gone: 2,
  full: 4,
  unfit: 5,
  too_many: 6,
  /** She is in it already. */
  joined: 7,
  closed: 8,
  resting: 9,
} as const

export const withdrawal = {
  /** There was no application any more. */
  none: 0,
  done: 1,
  /** Somebody has accepted her meanwhile. */
  accepted: 2,
} as const

export const quick_joining = { none_open: 0, joined: 1, resting: 9 } as const

export const acceptance = { no_right: 0, done: 1, full: 2, withdrawn: 3, has_guild: 4 } as const

/** Who has withdrawn meanwhile goes off the list, too. */
export const refusal = { no_right: 0, done: 1, withdrawn: 2 } as const

export const removal = {
  no_right: 0,
  bad: 1,
  done: 2,
  no_member: 3,
  of_leader: 4,
  /** A battle between guilds is about to begin. */
  closed: 5,
} as const

export const departure = {
  no_member: 0,
  done: 1,
  /** A leader hands over first. */
  leads: 2,
  closed: 3,
} as const

export const appointment = {
  no_right: 0,
  no_member: 1,
  no_seat: 2,
  same: 3,
  /** Neither a leader nor she herself. */
  not_her: 4,
  done: 5,
  no_office: 6,
} as const

export const impeachment = { nobody: 0, too_early: 1, done: 3 } as const

export const letter = { no_right: 0, too_many: 1, allowed: 2 } as const

export const donating = {
  bad: 0,
  no_member: 1,
  no_silver: 2,
  no_gold: 3,
  /** Nothing is left to build. */
  complete: 4,
  no_more_today: 5,
  low_vip: 6,
  done: 7,
  no_thing: 8,
} as const

export const badge_change = { no_right: 0, bad: 1, not_owned: 2, too_poor: 3, done: 4 } as const

export const frame_change = { no_right: 0, not_owned: 1, bad: 2, locked: 3, done: 4 } as const

export const renaming = {
  no_right: 0,
  bad_name: 1,
  forbidden: 2,
  too_long: 3,
  too_poor: 4,
  done: 5,
  taken: 6,
  too_early: 7,
} as const

export const purchase = { bad: 0, too_poor: 1, done: 2, sold_out: 3 } as const

export const guild_look = { no_member: 0, closed: 1, told: 2 } as const

export const ranking_look = { no_member: 1, told: 2 } as const

export const puppet_day = { bad: 0, no_member: 1, empty: 2, told: 3 } as const

export const keepers_list = { closed: 0, soon: 1, over: 2, no_member: 3, told: 4, too_few: 5 } as const

export const trial_places = { no_member: 0, told: 2 } as const

export const notice_change = { no_right: 0, done: 1, forbidden: 2 } as const
