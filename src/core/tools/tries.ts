import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from './fronts'
import { texts } from './texts'

/** Keys, tickets or attempts, of which she may buy so many a day. */
export interface Tries {
  item: number
  limit: number
  /** As a function it is read anew while she chooses: an earlier purchase may be answered late. */
  bought: number | (() => number)
  /** Of one; by default what the item costs in zijin. Where each costs more than the one before: of the first, second and so on, if it is known. */
  price?: number | ((nth: number) => number | undefined)
  /** For such a price, which is asked about one at a time: the question, with the price and how many are left in its slots. */
  question?: string
  ccy_type?: itemtype
  /** How many she lacks. */
  wanted?: number
  /** What they are for. */
  hint?: string
  /** The limit is that of the whole event, and not of a day. */
  of_event?: true
  /** The chosen count takes the place of its `num`. By default the item is bought for zijin. */
  ask?: Request
}

/** Opens the window in which they are bought. */
export function buy_tries({
  item,
  limit,
  bought,
  wanted = 1,
  hint = '',
  question = '',
  of_event,
  ...offer
}: Tries): void {
  const { price = Number(ApiTool.getAPINode('EQUIP', { id: item })?.Buyprice3), ccy_type = itemtype.ZIJIN } = offer
  let ask: Request = { t: OZ_NETS.CS_TOWER_TYAO, item_id: item, num: 1 }
  if (offer.ask) ask = offer.ask
  const count = (): number => (typeof bought === 'function' ? bought() : bought)
  if (typeof price === 'function') {
    const next = price(count() + 1)
    if (count() >= limit) fronts.float(Lang.p0012)
    else fronts.ask_first(next === undefined ? Lang.price_untold : texts.format(question, next, limit - count()), ask)
    return
  }
  const param = () => {
    const res_n = Math.max(0, limit - count())
    const words = of_event && { tishi: [{ text: `${Lang.acty14602}${res_n}` }] }
    return { item, price, ccy_type, c_n: wanted, djtishi: hint, max_n: limit || true, res_n, ...words }
  }
  fronts.pop_view('BuyAlertView', { param, request: ask })
}

/** By item: what its feature does when she has bought so many. Features add theirs as soon as they know the item. */
export const tries_counters = new Map<number, (num: number) => void>()
