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
export const event_sale = { bad: 0, closed: 1, unknown: 2, sold_out: 3, short: 4, done: 5, locked: 11 } as const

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

/** To who challenges the boss of an event, or has all challenges settled that she has left. */
export const boss_challenge = { bad: 0, done: 1, unfought: 2, short: 3, unfought_4: 4, over: 5 } as const

export const boss_claim = { closed: 0, done: 1, twice: 2, early: 3, nothing: 4 } as const

/** To who exchanges the tokens of an event. */
export const token_exchange = { closed: 0, bad: 1, low_vip: 2, short: 3, used_up: 4, done: 5, short_6: 6 } as const

/** To who claims a step of the events that a server opens with. */
export const ladder_claim = { bad: 0, twice: 1, bad_2: 2, bad_3: 3, used_up: 4, done: 5, early: 6, early_7: 7 } as const

/** To who buys in the discount shop. `has` what is enough once. */
export const discount_purchase = {
  over: 0,
  bad: 1,
  bad_2: 2,
  sold_out: 3,
  used_up: 4,
  low_vip: 5,
  too_poor: 6,
  used_up_7: 7,
  done: 8,
  has_avatar: 9,
  has_clothes: 10,
  has_frame: 11,
  has_bubble: 12,
} as const

export const discount_claim = { over: 0, bad: 1, early: 2, twice: 3, done: 4 } as const

/** To who takes lanterns for a tree, chooses its great prize, or lights one. */
export const lantern_purchase = { bad: 0, done: 1, used_up: 2, short: 3, over: 5 } as const
export const lantern_choice = { bad: 0, done: 1, over: 5 } as const
export const lantern_lighting = { bad: 0, done: 1, unchosen: 2, short: 3, over: 5 } as const

/** To who has seen an advertisement, or pays with a coupon in its place. */
export const advert_gift = { bad: 0, done: 1, twice: 2, used_up: 3 } as const

/** To who buys a pack that is offered for a while. */
export const offer_purchase = { bad: 0, done: 1, over: 2, twice: 3, too_poor: 4, used_up: 5 } as const

export const royal_card_purchase = { bad: 0, twice: 1, too_poor: 2, withdrawn: 3, done: 4 } as const

/** To who claims what such a card gives every day. */
export const royal_card_claim = { bad: 0, no_card: 1, twice: 2, done: 3, over: 4 } as const

export const gift_path_claim = { bad: 0, done: 1, early: 2, twice: 3, over: 5 } as const

/** To who looks at the packs that open day by day. */
export const gift_days_look = { told: 0, told_1: 1, closed: 2 } as const

export const gift_days_purchase = { bad: 0, closed: 1, too_poor: 2, twice: 3, done: 4 } as const

/** To who chooses the prizes of a day, and opens it. */
export const gift_day_choice = { closed: 0, done: 1, bad: 2 } as const
export const gift_day_opening = { closed: 0, bad: 1, no_pack: 2, unchosen: 3, twice: 4, early: 5, done: 6 } as const

export const wheel_turn = { closed: 0, too_poor: 1, done: 2 } as const

export const wheel_exchange = { closed: 0, short: 1, used_up: 2, done: 3 } as const

/** To who looks at the exchange of stones, or uses it. */
export const stone_look = { closed: 0, told: 2 } as const
export const stone_exchange = { closed: 0, used_up: 1, short: 2, done: 3 } as const

/** To who draws from a pool of wishes, or turns a wheel of them. */
export const wish_draw = { bad: 0, done: 1, short: 2 } as const
export const wish_wheel_turn = { bad: 0, unchosen: 1, short: 2, done: 3 } as const

export const wish_task_claim = { nothing: 0, done: 1, nothing_4: 4 } as const

/** To who looks at the packs of the wishes' contest. */
export const contest_packs_look = { closed: 0, told: 2, bad: 3 } as const

/** To who looks into a red packet. */
export const packet_look = { gone: 0, told: 1, over: 2 } as const
