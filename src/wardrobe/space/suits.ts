/*
 * Builds the list entries for suits of space from the wardrobe's records, adding to a copy of each
 * what she owns, wears and uses, and then sorts them.
 */
import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'
import { ids_in } from '../state/outfit'
import type { SuitEntry } from './SpaceClothRender'

const SPACE_SUITS = 6

/**
 * Order counts: the same ids in other places are not the same outfit.
 */
const same = (worn: readonly number[], ids: readonly number[]): boolean =>
  worn.length === ids.length && worn.every((id, place) => id === ids[place])

/** The suits of space that have appeared: the one in use first, then the complete ones, then those that lack least. */
export function suit_entries(): SuitEntry[] {
  const wardrobe = retrv('ClothesProxy')
  // Suits whose start still lies ahead are left out.
  return Object.values(wardrobe._suit_skill)
    .filter(({ type, start_time }) => type === SPACE_SUITS && Number(start_time) <= Tools.s_time)
    .map((suit) => {
      const [owned, all] = wardrobe.check_suit_collect_byid(suit.suit_id, true)
      const ids = ids_in(suit.cloth_id)
      const is_xxiang = [wardrobe.dressed, wardrobe.dressed_space].some((worn) => same(worn, ids))
      const use = suit.suit_id === wardrobe.use_sk_suit_id
      // A suit with no pieces at all, 0/0, must not pass for complete; 8/8 does, 7/8 does not.
      return { ...suit, use, num: `${owned}/${all}`, owned, get: owned > 0 && owned === all, is_xxiang }
    })
    .sort(
      (one, other) =>
        Number(other.use) - Number(one.use) ||
        Number(other.get) - Number(one.get) ||
        other.owned - one.owned ||
        one.id - other.id,
    )
}
