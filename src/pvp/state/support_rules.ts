/** Support within a guild, for client and server alike: each one strengthens all members. */
import { OZ_COMMON } from '#core/names/common'
import { OZ_ITEM } from '#core/names/named-items'

/** What is supported: the guild's players in the season of the palaces, or a guard of its secret realm by her kind. */
export const PALACES = 0

interface SupportRules {
  /** Paid for each support. */
  item: OZ_ITEM
  price: number
  /** More a guild cannot have. */
  most: number
}

const guard = (item: OZ_ITEM): SupportRules => ({ item, price: 1, most: 500 })

const RULES: Readonly<Record<number, SupportRules>> = {
  [PALACES]: { item: OZ_ITEM.kfjjcpoint, price: 10, most: OZ_COMMON.MAX_GW },
  1: guard(OZ_ITEM.mjys),
  2: guard(OZ_ITEM.sxyz),
  3: guard(OZ_ITEM.tmtq),
}

export const support_rules = (kind: number): SupportRules | undefined => RULES[kind]

/** What the server says to who supports. */
export enum support_given {
  refused = 0,
  done = 1,
  /** Others have supported meanwhile. */
  changed = 3,
  too_poor = 4,
  full = 5,
  closed = 6,
  /** A guard who can't be supported now. */
  not_now = 7,
  short = 8,
}
