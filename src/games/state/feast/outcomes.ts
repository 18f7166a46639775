/** What the server says to each request of the feast. */

export enum feast_entry {
  open = 1,
  unopened = 2,
  settling = 3,
}

/** To who unlocks a pot. */
export enum pot_unlocking {
  bad = 0,
  done = 1,
  closed = 2,
  no_money = 5,
}

export enum cooking {
  bad = 0,
  done = 1,
  closed = 2,
  short = 4,
  few_pots = 5,
}

/** To who takes a dish from its pot. */
export enum serving {
  bad = 0,
  done = 1,
  closed = 2,
  early = 4,
}

export enum speeding {
  bad = 0,
  done = 1,
  closed = 2,
  ready = 4,
  no_money = 5,
  used_up = 6,
}

/** To who invites. */
export enum inviting {
  bad = 0,
  done = 1,
  closed = 2,
  short = 3,
  wrong_hour = 4,
  ill = 5,
  twice = 6,
}

export enum feast_claim {
  bad = 0,
  done = 1,
  closed = 2,
  early = 3,
  twice = 4,
}

export enum curing {
  bad = 0,
  done = 1,
  healthy = 2,
  no_money = 5,
}

/** To who seasons a dish of somebody else. */
export enum spicing {
  bad = 0,
  closed = 1,
  over = 2,
  nobody = 3,
  ill = 4,
  changed = 5,
  twice = 6,
  short = 7,
  done = 8,
}

export enum eating {
  bad = 0,
  closed = 1,
  over = 2,
  nobody = 3,
  ill = 4,
  used_up = 5,
  gone = 6,
  uninvited = 9,
  twice = 12,
  short = 13,
  done = 14,
}

/** To who wants to fight for an ingredient. */
export enum steal_start {
  bad = 0,
  granted = 1,
}

/** What came of that fight. */
export enum steal_end {
  bad = 0,
  closed = 1,
  ill = 2,
  used_up = 4,
  guarded = 5,
  gone = 6,
  won = 7,
  lost = 8,
}

/** What can be claimed at a feast. */
export enum feast_list {
  tasks = 1,
  feats = 2,
}

/** To who claims the tiers of points that she has reached. */
export enum shty_claim {
  bad = 0,
  closed = 2,
  early = 3,
  twice = 4,
  done = 7,
}

/** To who fights the boss of a feast. */
export enum shty_fight {
  bad = 0,
  unopened = 1,
  closed = 2,
  used_up = 3,
  done = 6,
}
