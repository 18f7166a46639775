import { gold, zijin } from '#core/growth/cost'
import { MOST_ENERGY } from '#core/tools/energy'
import { item_purchase } from '#player/state/bag/outcomes'
import { tries_purchase } from '#player/state/outcomes'
import { is_closed } from '../calendar'
import { day_of, type Moment } from '../daily'
import type { Handlers, Visit } from '../define'
import { energy_of } from '../energies'
import { take } from '../give'
import { rows } from '../rows'
import { corner } from '../World'
import { bag, item_sales } from './bag'

/** How an item is sold for zijin. */
interface Terms {
  /** So many a day. */
  limit(visit: Visit): number
  /** Of one, in place of the item's own; or of the first, second and so on of a day. */
  price?: number | ((nth: number) => number)
  /** An energy, whose gauge each of them fills. */
  gauge?: true
  /** At which hour its day begins, if not at midnight. */
  dawn?: number
}

/** By item. An item without terms has no limit. */
export const tries_terms = new Map<number, Terms>()

/** By item: the day of its last purchase, and how many she bought on it. */
const purchases = corner('tries', (): Record<number, { day: number; num: number }> => ({}))
const today = (at: Moment, item: number): number => day_of(at, tries_terms.get(item)?.dawn)

/** How many of the item she has bought today. */
export function tries_bought(at: Moment, item: number): number {
  const last = purchases(at.player)[item]
  return last?.day === today(at, item) ? last.num : 0
}

/** She has bought so many more of it today. */
export function count_tries(at: Moment, item: number, more: number): void {
  purchases(at.player)[item] = { day: today(at, item), num: tries_bought(at, item) + more }
}

/** Sells so many of an item a day and no more, also where it costs gold. Handler files do so for what their feature takes. */
export function ration(id: number, terms: Terms): void {
  tries_terms.set(id, terms)
  item_sales.set(id, (visit, num, price) => {
    if (!price || typeof terms.price === 'function') return item_purchase.bad
    if (tries_bought(visit, id) + num > terms.limit(visit)) return item_purchase.used_up
    if (!take(visit, [gold(price)], num)) return item_purchase.too_poor
    count_tries(visit, id, num)
    return undefined
  })
}

export const handlers: Handlers = {
  CS_TOWER_TYAO(ask, visit) {
    const item_id = Number(ask.item_id)
    const num = Number(ask.num)
    const terms = tries_terms.get(item_id)
    const price = terms?.price ?? Number(rows('EQUIP').find(({ id }) => id === item_id)?.Buyprice3)
    const before = tries_bought(visit, item_id)
    if (is_closed(visit, ask.act_id ?? ask.act_open_id ?? 0)) return { state: tries_purchase.bad }
    if (!price || !Number.isSafeInteger(num) || num < 1) return { state: tries_purchase.bad }
    if (terms && before + num > terms.limit(visit)) return { state: tries_purchase.used_up }
    const prices = Array.from({ length: num }, (_, place) =>
      typeof price === 'number' ? price : price(before + place + 1),
    )
    const sum = prices.reduce((all, each) => all + each, 0)
    if (!(sum > 0) || !take(visit, [zijin(sum)])) return { state: tries_purchase.too_poor }
    const own = bag(visit.player)
    const res = terms?.gauge ? energy_of(visit, item_id).num + num * MOST_ENERGY : (own[item_id] ?? 0) + num
    own[item_id] = res
    count_tries(visit, item_id, num)
    return { state: tries_purchase.done, res }
  },
}
