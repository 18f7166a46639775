import { itemtype } from '#core/names/items'
import { daily, type Moment } from '../daily'
import type { Handlers, Visit } from '../define'
import { take } from '../give'
import { rows } from '../rows'
import { bag } from './bag'

/** How an item is sold for zijin. */
interface Terms {
  /** So many a day. */
  limit(visit: Visit): number
  /** Of one, in place of the item's own. */
  price?: number
}

/** By item. A handler file adds those of its feature; an item without terms has no limit. */
export const tries_terms = new Map<number, Terms>()

const today = daily('tries', (): Record<number, number> => ({}))

/** How many of the item she has bought today. */
export const tries_bought = (at: Moment, item: number): number => today(at)[item] ?? 0

export const handlers: Handlers = {
  CS_TOWER_TYAO(ask, visit) {
    const [item_id, num] = [Number(ask.item_id), Number(ask.num)]
    const terms = tries_terms.get(item_id)
    const price = terms?.price ?? Number(rows('EQUIP').find(({ id }) => id === item_id)?.Buyprice3)
    const bought = tries_bought(visit, item_id) + num
    if (!price || !Number.isSafeInteger(num) || num < 1) return { state: 0 }
    if (terms && bought > terms.limit(visit)) return { state: 2 }
    if (!take(visit, [{ type: itemtype.ZIJIN, id: 0, num: price }], num)) return { state: 5 }
    const own = bag(visit.player)
    const res = (own[item_id] ?? 0) + num
    own[item_id] = res
    today(visit)[item_id] = bought
    return { state: 3, item_id, num, res }
  },
}
