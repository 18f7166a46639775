/** The act of the invitations. */
export const INVITES = 5011

/** What the steps of each type count, from type 1 on. */
export const COUNTED = [
  ...(['share_num', 'nuli_toal', 'level10', 'level20', 'level30'] as const),
  ...(['login2', 'login3', 'login7', 'pay_total'] as const),
] as const

/** So many cards may be written a day, with a rest of so many seconds after each. */
export const CARDS = 6
export const REST = 5400
export const CARD_GIFT = '28#0#5|1#0#5000'

/** A friend's gift can be claimed once she has this level. */
export const GUEST_LEVEL = 10
export const GUEST_GIFT = '28#0#20|2#0#30'
