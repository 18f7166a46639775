import { limits } from '#core/limits'
import { OZ_ITEM } from '#core/names/named-items'

/** What pieces of keepsakes become: `yields` is for one piece, by its hero's talent from the lowest on. */
export const KEEPSAKE_SOULS = {
  /** For refine rolls. */
  cuihun: { soul: OZ_ITEM.cuihun, lowest: 2, yields: [1, 3, 6, 10], most: 10_000 },
  /** For refining levels. */
  jinghun: { soul: OZ_ITEM.jinghun, lowest: 3, yields: [1, 2, 3], most: 500 },
} as const
export type KeepsakeSoul = (typeof KEEPSAKE_SOULS)[keyof typeof KEEPSAKE_SOULS]

export const soul_of = ({ lowest, yields }: KeepsakeSoul, talent: number): number => yields[talent - lowest] ?? 0

/** Two pieces of things that are no more. */
export const UNBREAKABLE: readonly number[] = [19, 62]

/** What a fragment of a formation becomes, by its quality. */
const FRAGMENT_SOULS: Readonly<Record<number, number>> = { 4: 2, 5: 3, 6: 6, 7: 15 }
export const fragment_souls = (quality: number): number => FRAGMENT_SOULS[quality] ?? 0

/** The most formation fragments at once. */
export const MOST_FRAGMENTS = 500
/** The most mayfly things at once. */
export const MOST_MAYFLIES = limits.mayflies_parted
