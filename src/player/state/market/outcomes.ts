/** What the server may say on the market. Whoever has plundered too much is barred from it. */

/** To who offers a child. */
export const child_offer = {
  bad: 0,
  travelling: 1,
  promised: 2,
  too_young: 3,
  twice: 4,
  full: 5,
  bad_price: 6,
  done: 7,
  used_up: 8,
  no_fee: 9,
  unfit: 10,
  recovering: 11,
  auctioned: 12,
  ill: 13,
  busy: 14,
  nobody: 15,
  low_level: 16,
  herself: 17,
  no_seat: 18,
  armed: 21,
  bound: 22,
  guarding: 23,
  in_training: 31,
} as const

/** To who takes back what she offers. */
export const child_withdrawal = { gone: 0, done: 1 } as const

export const child_purchase = {
  void: 0,
  bad: 1,
  gone: 2,
  her_own: 3,
  palace_full: 4,
  too_poor: 5,
  done: 6,
  no_seat: 7,
  barred: 22,
} as const

/** To who will not buy what was offered to her alone. */
export const deal_refusal = { bad: 0, void: 1, done: 2 } as const

export const goods_offer = { bad: 0, done: 1, short: 2, too_many: 3, full: 4, barred: 22 } as const

export const spirit_offer = {
  bad: 0,
  done: 1,
  unfit: 2,
  full: 3,
  bad_price: 4,
  resting: 5,
  assists: 6,
  assisted: 7,
  in_lineup: 8,
  armed: 9,
  barred: 22,
} as const

/** To who buys goods or a spirit. */
export const market_purchase = {
  gone: 0,
  done: 1,
  no_zijin: 2,
  too_poor: 3,
  merging: 4,
  full: 5,
  barred: 22,
  withdrawn: 23,
  sold: 24,
} as const

export const weapon_purchase = {
  bad: 0,
  gone: 1,
  full: 2,
  too_poor: 3,
  her_own: 4,
  done: 5,
  barred: 22,
  withdrawn: 23,
} as const

/** To who looks at what others offer, or at what she does. */
export const market_look = { bad: 0, told: 1, told_2: 2 } as const

export const gold_for_zijin = { too_poor: 0, done: 1 } as const

/** To who offers a gift for a child of somebody else. */
export const gift_offer = {
  bad: 0,
  gone: 1,
  refused: 2,
  void: 3,
  too_poor: 4,
  done: 5,
  used_up: 6,
  busy: 7,
  silent: 8,
  no_seat: 9,
  palace_full: 10,
} as const

/** To the child's family, when it takes the gift. Three kinds of seats may be lacking. */
export const gift_accepted = {
  unknown: 0,
  void: 1,
  answered: 2,
  married: 3,
  gone: 4,
  suitor_poor: 5,
  done: 6,
  busy: 7,
  full: 8,
  no_seat: 9,
  no_place: 10,
} as const

/** The same, when it does not take it. */
export const gift_declined = { unknown: 0, void: 1, answered: 2, withdrawn: 3, done: 4, busy: 5 } as const

/** To who answers a gift or a proposal among the events of her palace. */
export const deal_answer = { void: 0, done: 1, full: 2 } as const
