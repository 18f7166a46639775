import { sum } from '#core/growth/cost'
import type { Award } from '#core/names/messages/fields'
import type { Cell } from '#core/tables/rows/cells'
import { type Goods, left } from '#core/tools/wares'
import type { Visit } from './define'
import { give, multiplied, take } from './give'

export interface Sale {
  /** `sold_out`: fewer are left than she asks for. `bad`: no such ware, a locked one, or no count. */
  outcome: 'done' | 'sold_out' | 'short' | 'bad'
  awards: Award[]
}

/**
 * Sells her `num` of a ware, all or none, and counts them in `bought` by its id. `num` may come straight from a request;
 * `manner` is that of `give`.
 */
export function sell(
  visit: Visit,
  ware: (Goods & { id: number }) | undefined,
  num: Cell | undefined,
  bought: Record<number, number>,
  manner?: 'add',
): Sale {
  const count = Number(num ?? 1)
  if (!ware || ware.locked || !Number.isSafeInteger(count) || count < 1) return { outcome: 'bad', awards: [] }
  const before = bought[ware.id] ?? 0
  if (count > left({ ...ware, bought: before })) return { outcome: 'sold_out', awards: [] }
  if (!take(visit, sum(ware.cost), count)) return { outcome: 'short', awards: [] }
  bought[ware.id] = before + count
  return { outcome: 'done', awards: give(visit, multiplied(sum(ware.award), count), manner) }
}
