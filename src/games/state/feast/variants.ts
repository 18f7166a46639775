import { OZ_ITEM } from '#core/names/named-items'

/** What one feast has for itself. All feasts are played alike. */
interface Variant {
  /** Seasons another's dish: who eats it plainly falls ill. */
  readonly spice: number
  /** Keeps her well, whatever she eats. */
  readonly antidote: number
  /** Who invites, in the order in which they are shown. */
  readonly hosts: readonly number[]
  /** What the members of a guild give each other. */
  readonly gift?: number
  /** It has a boss who wants to be fed by force. */
  readonly challenge?: true
}

/** By act. One of them runs at a time. */
export const FEASTS: Readonly<Record<number, Variant>> = {
  234: { spice: 10_471, antidote: 10_472, hosts: [516] },
  245: { spice: 10_671, antidote: 10_672, hosts: [540] },
  256: { spice: 10_913, antidote: 10_914, hosts: [565, 566], gift: OZ_ITEM.shpt, challenge: true },
  265: { spice: 11_046, antidote: 11_047, hosts: [579], gift: OZ_ITEM.shmj, challenge: true },
  283: { spice: 11_345, antidote: 11_346, hosts: [602, 603], gift: OZ_ITEM.shqy, challenge: true },
  292: { spice: 11_491, antidote: 11_492, hosts: [614], gift: OZ_ITEM.shay, challenge: true },
  508: { spice: 11_896, antidote: 11_897, hosts: [635, 636], gift: OZ_ITEM.shft, challenge: true },
  527: { spice: 12_452, antidote: 12_453, hosts: [659, 660], gift: OZ_ITEM.shhm, challenge: true },
}

export const FEAST_ACTS: readonly number[] = Object.keys(FEASTS).map(Number)
