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

/** A special gives so many times what its price is worth at most. */
export const SPECIAL = 2

/** What a cloth that she has already becomes: one for so many of its stars. */
const BROCADE = 1049
const STARS_A_BROCADE = 2
/** Of the fragments that would call a hero, a second one brings this part. */
const SECOND_HERO = 3

/** Zijin becomes gold one for one. */
export const GOLD: readonly itemtype[] = [itemtype.YBAO, itemtype.ZIJIN]

/** Silver for a piece of gold: what she is asked for it rises with each purchase of a day. */
export const SILVER = 2000

/** What things are worth in gold; 0 for what gold does not buy. */
export function in_gold(book: Book, { type, id, num }: Thing): number {
  if (type === itemtype.ITEM) return num * worth(book, id)
  if (type === itemtype.YINBI) return num / SILVER
  return GOLD.includes(type) ? num : 0
}

/** What comes in place of a hero or a cloth that she has already; 0 for everything else. */
function in_gold_again(book: Book, { type, id, num }: Thing): number {
  if (type === itemtype.CLOTH) {
    const stars = Number(book.find('CLOTH', id)?.level ?? 1)
    return num * Math.ceil(stars / STARS_A_BROCADE) * worth(book, BROCADE)
  }
  if (type !== itemtype.HERO) return 0
  const { InitialStars, equip_id } = book.find('HERO', id) ?? {}
  const calling = Number(book.find('HEROSTARS', InitialStars, 'ID')?.Summon_Fragments ?? 0)
  return num * Math.ceil(calling / SECOND_HERO) * worth(book, equip_id)
}

/** What a prize is worth to who has all heroes and clothes. */
export const prize_in_gold = (book: Book, thing: Thing): number => in_gold(book, thing) || in_gold_again(book, thing)
