import { in_stock, type Owned } from '#core/growth/cost'
import { itemtype } from '#core/names/items'

/** What the draws of one activity bring besides, and what one of each makes. */
export const MATERIALS = [8248, 8247, 8246, 8245].map((id) => ({ type: itemtype.ITEM, id, num: 1 }))
export const MIXED = [{ type: itemtype.ITEM, id: 41_133, num: 20 }]

export const can_mix = (owned: Owned = in_stock): boolean => MATERIALS.every((thing) => owned(thing) >= thing.num)
