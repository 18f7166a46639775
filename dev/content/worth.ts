/** Things as the cells of tables write them, and what they are worth in gold. */
import { itemtype } from '#core/names/items'
import type { Book, Cell } from './Book'

export interface Thing {
  type: number
  id: number
  num: number
}

/** The things of a cell, whatever joins them: "4#901#3|1#0#500", or a single "4|901|3". */
export const things_in = (value: Cell | undefined): Thing[] =>
  [...String(value ?? '').matchAll(/(\d+)[#:](\d+)[#:*](\d+)|^(\d+)\|(\d+)\|(\d+)$/g)].map((found) => {
    const [type = 0, id = 0, num = 0] = found.slice(1).filter(Boolean).map(Number)
    return { type, id, num }
  })

/** An item that she has in her bag. */
export const coins = (id: Cell | undefined) => ({ type: itemtype.ITEM, id: Number(id) })

/** What gold buys it for, or zijin where gold does not. */
export function worth(book: Book, id: Cell | undefined): number {
  const { Buyprice2, Buyprice3 } = book.find('EQUIP', id) ?? {}
  return Number(Buyprice2) || Number(Buyprice3) || 0
}

/** For coins, some of a thing may cost so many times as much as others: a larger pack, or one for a hero's friends. */
export const LEEWAY = 1.5

/** Zijin becomes gold one for one. */
export const GOLD: readonly itemtype[] = [itemtype.YBAO, itemtype.ZIJIN]

/** Silver for a piece of gold: what she is asked for it rises with each purchase of a day. */
const SILVER = 2000

/** What things are worth in gold; 0 for what gold does not buy. */
export function in_gold(book: Book, { type, id, num }: Thing): number {
  if (type === itemtype.ITEM) return num * worth(book, id)
  if (type === itemtype.YINBI) return num / SILVER
  return GOLD.includes(type) ? num : 0
}
