/** What the server may say to what somebody does about a guild. */

export enum founding {
  bad_name = 1,
  has_guild = 3,
  low_level = 4,
  name_taken = 5,
  too_poor = 6,
  done = 8,
  resting = 10,
}

export enum application {
  has_guild = 0,
  waits = 1,
  /** There is no such guild any more. */
  gone = 2,
  full = 4,
  too_many = 6,
  /** She is in it already. */
  joined = 7,
  closed = 8,
  resting = 9,
}

export enum withdrawal {
  done = 1,
  /** Somebody has accepted her meanwhile. */
  accepted = 2,
}

export enum quick_joining {
  none_open = 0,
  joined = 1,
  resting = 9,
}

export enum acceptance {
  no_right = 0,
  done = 1,
  full = 2,
  withdrawn = 3,
  has_guild = 4,
}

export enum refusal {
  no_right = 0,
  done = 1,
}

export enum removal {
  no_right = 0,
  done = 2,
  no_member = 3,
  of_leader = 4,
  /** A battle between guilds is about to begin. */
  closed = 5,
}

export enum departure {
  no_member = 0,
  done = 1,
  /** A leader hands over first. */
  leads = 2,
  closed = 3,
}

export enum appointment {
  no_right = 0,
  no_member = 1,
  no_seat = 2,
  same = 3,
  /** Neither a leader nor she herself. */
  not_her = 4,
  done = 5,
  no_office = 6,
}

export enum impeachment {
  nobody = 0,
  too_early = 1,
  done = 3,
}

export enum letter {
  too_many = 0,
  no_right = 1,
  allowed = 2,
}

export enum donating {
  bad = 0,
  no_member = 1,
  no_silver = 2,
  no_gold = 3,
  no_more_today = 5,
  done = 7,
  no_thing = 8,
}

export enum badge_change {
  no_right = 0,
  not_owned = 2,
  too_poor = 3,
  done = 4,
}

export enum frame_change {
  no_right = 0,
  not_owned = 1,
  done = 4,
}

export enum renaming {
  no_right = 0,
  bad_name = 1,
  too_long = 3,
  too_poor = 4,
  done = 5,
  taken = 6,
}

export enum purchase {
  bad = 0,
  too_poor = 1,
  done = 2,
  sold_out = 3,
}
