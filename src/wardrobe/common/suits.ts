import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'
import { ids_in, slot_of, TIERS } from '../state/outfit'
import { type CustomSuitRecord, SPACE_SUITS } from '../state/Suits'

export interface SuitEntry extends CustomSuitRecord {
  /** In battle use. */
  use: boolean
  /** "3/8": how much of it she owns. */
  num: string
  owned: number
  get: boolean
  /** She wears exactly these clothes. */
  is_xxiang: boolean
}

const is_hair = (id: number): boolean => TIERS.some(({ slots }) => slots[0] === slot_of(id))

/** With a suit that has no hair she keeps her own. */
function wears(worn: readonly number[], ids: readonly number[]): boolean {
  const compared = ids.some(is_hair) ? worn : worn.filter((id) => !is_hair(id))
  return compared.length === ids.length && compared.every((id, place) => id === ids[place])
}

/** The suits of a kind: the one in use first, then the complete ones, then by their rank. Those of space appear at their time. */
export function suit_entries(kind: number, in_use: number, rank: (suit: SuitEntry) => number): SuitEntry[] {
  const wardrobe = retrv('ClothesProxy')
  return Object.values(wardrobe._suit_skill)
    .filter(({ type, start_time = 0 }) => type === kind && (kind !== SPACE_SUITS || start_time <= Tools.s_time))
    .map((suit) => {
      const [owned, all] = wardrobe.check_suit_collect_byid(suit.suit_id, true)
      const ids = ids_in(suit.cloth_id)
      const is_xxiang = [wardrobe.dressed, wardrobe.dressed_space].some((worn) => wears(worn, ids))
      const use = suit.suit_id === in_use
      return { ...suit, use, num: `${owned}/${all}`, owned, get: owned > 0 && owned === all, is_xxiang }
    })
    .sort(
      (one, other) =>
        Number(other.use) - Number(one.use) ||
        Number(other.get) - Number(one.get) ||
        rank(other) - rank(one) ||
        one.id - other.id,
    )
}
