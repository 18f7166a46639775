import { in_stock, type Owned, type Price, sum } from '#core/growth/cost'
import { OZ_COMMON } from '#core/names/common'

/** How often something may be bought. */
export interface Stock {
  /** None or 0: as often as she likes. */
  limit?: number | undefined
  bought?: number | undefined
  /** When the count begins anew, for the words alone. What is watched is counted by the day, and not bought. */
  limit_kind?: 'day' | 'week' | 'month' | 'event' | 'ever' | 'watched' | undefined
  /** Why she may not buy it yet. */
  locked?: string | false | undefined
  /** Lower ones stand first. */
  order?: number | undefined
  /** It stands even behind what is sold out. */
  last?: boolean | undefined
}

/** Things for things. */
export interface Goods extends Stock {
  award: Price
  cost: Price
}

export const left = ({ limit, bought = 0 }: Stock): number => (limit ? Math.max(0, limit - bought) : Infinity)

/** How many she can buy at once, now: also the red dot. */
export function most(goods: Goods, owned: Owned = in_stock): number {
  const paid_for = sum(goods.cost).map((entry) => Math.floor(owned(entry) / entry.num))
  return goods.locked ? 0 : Math.min(left(goods), OZ_COMMON.BUY_N_MAX, ...paid_for)
}

const rank = (stock: Stock): number => (stock.last ? 2 : Number(!left(stock)))

/** In their order, but what is sold out comes last. */
export function by_stock<T>(records: readonly T[], stock: (record: T) => Stock): T[] {
  return records
    .map((record) => ({ record, stock: stock(record) }))
    .sort(({ stock: a }, { stock: b }) => rank(a) - rank(b) || (a.order ?? 0) - (b.order ?? 0))
    .map(({ record }) => record)
}
