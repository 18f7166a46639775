/** What the server may say to orders, and to who has paid. */

/** To every order. */
const ORDER = {
  accepted: 1,
  unregistered: 20,
  minor: 21,
  child_capped: 22,
  youth_capped: 23,
  owned: 27,
  twice: 28,
  withdrawn: 30,
  no_guild: 31,
} as const

/** To orders that may be for a gift pack. */
const PACK_ORDER = { ...ORDER, pack_closed: 16, low_vip: 17, not_yet: 18 } as const

export const plain_order = {
  ...PACK_ORDER,
  failed: 0,
  paid: 2,
  unavailable: 3,
  closed: 4,
  /** The platform's coins do not suffice: the host collects the rest. */
  uncollected: 5,
  card_active: 6,
  /** A mini-game's host takes the money. */
  host_charges: 7,
  logged_out: 8,
  /** The host wants the answer itself for a bill. */
  host_bills: 11,
  logged_out_too: 13,
  used_up: 14,
  fund_owned: 15,
  earlier_first: 19,
  bad: 24,
  too_poor: 29,
  stars_used_up: 32,
  session_over: -1,
} as const

/** To the App Store's customers. */
export const app_store_order = { ...ORDER, used_up: 7 } as const

/** To orders of a store's own kind. */
export const store_order = { ...PACK_ORDER, used_up: 7, host_bills: 11, earlier_first: 19 } as const

/** To who pays with the store's coins. */
export const coin_order = {
  ...PACK_ORDER,
  bad: 0,
  session_over: 1,
  wrong_sum: 2,
  uncollected: 3,
  too_poor: 4,
  pending: 5,
  accepted: 6,
  failed: 7,
  closed: 8,
  unavailable: 9,
  card_active: 10,
  used_up: 11,
} as const

/** A receipt of the App Store is credited, now or earlier, or she has ordered no such thing. */
export const receipt_check = { credited: 1, unknown: 2 } as const

/** To who buys gold for zijin. */
export const gold_purchase = { bad: 0, too_poor: 1, done: 2, unavailable: 3 } as const
