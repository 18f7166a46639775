/** What the server may say to requests of the activities. */

export const fund_step = { twice: 0, bad: 1, early: 2, failed: 3, done: 4, closed: 5 } as const

export const wheel_claim = { closed: 0, early: 1, done: 2 } as const

/** To who proposes to somebody. */
export const proposing = {
  closed: 0,
  nobody: 1,
  paired: 2,
  taken: 3,
  no_ring: 4,
  twice: 5,
  herself: 6,
  no_friend: 7,
  resting: 8,
  other_rests: 9,
  done: 10,
} as const

/** To who answers a proposal, or has seen how hers was answered. */
export const proposal_answer = {
  closed: 0,
  unknown: 1,
  answered: 2,
  void: 3,
  declined: 4,
  no_friend: 5,
  too_young: 6,
  paired: 7,
  no_ring: 8,
  accepted: 9,
  news_gone: 10,
  news_known: 11,
  news_seen: 12,
  resting: 13,
  taken: 14,
} as const

export const pair_blessing = { bad: 0, used_up: 1, unwanted: 2, short: 3, done: 4 } as const

/** To who writes a card to invite a friend, or claims what a guest has brought. */
export const invitation = { closed: 0, bad: 1, written: 2, early: 3, twice: 4, used_up: 5, claimed: 6 } as const

/** To who claims a step of the invitations: some wait for guests. */
export const invitation_step = { bad: 0, few_guests: 1, twice: 2, early: 3, done: 4 } as const

export const invitation_exchange = { bad: 0, short: 1, sold_out: 2, done: 3 } as const

/** To who claims tasks of a series. */
export const series_claim = { closed: 0, bad: 1, unfinished: 2, early: 3, twice: 4, done: 5 } as const

/** To who buys in the shop of a series, or of another event. */
export const event_sale = {
  bad: 0,
  closed: 1,
  unknown: 2,
  sold_out: 3,
  short: 4,
  done: 5,
  locked: 11,
} as const

/** To who asks how she stands with some of the welfare. */
export const welfare_told = { done: 0, closed: 1, unknown: 2 } as const

/** What all claims of it may hear. */
const WELFARE = { done: 0, closed: 1, bad: 2, early: 3, twice: 4, unbegun: 5, over: 6, short: 7 } as const

/** To who claims a step. */
export const welfare_claim = { ...WELFARE, unpaid: 8 } as const

/** To who exchanges something there. */
export const welfare_exchange = { ...WELFARE, sold_out: 8 } as const

/** To who buys a pack for nobles. */
export const vip_purchase = {
  done: 0,
  closed: 1,
  bad: 2,
  early: 3,
  used_up: 4,
  unbegun: 5,
  low_vip: 6,
  short: 7,
  unpaid: 8,
} as const

/** To who buys a pack whose price comes back. */
export const returned_purchase = { closed: 0, done: 1, bad: 2, twice: 4, unbegun: 5, over: 6, short: 7 } as const

/** To who claims a task of the week. */
export const week_claim = { closed: 0, bad: 1, early: 2, twice: 3, changed: 4, over: 5, done: 6 } as const

/** To who claims today's gift of the week. */
export const week_gift = { done: 1, twice: 2, over: 3 } as const
