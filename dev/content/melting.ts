/** What is taken apart, or made of two of its kind, is worth no more than what she gave for it. */
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { KEEPSAKE_SOULS, soul_of, UNBREAKABLE } from '#hero/state/awakening/breakdown_rules'
import type { Book, Cell, Row } from './Book'
import { SPECIAL, worth } from './worth'

/** A piece that becomes so many souls. */
interface Melting {
  table: string
  row: Row
  piece: Cell | undefined
  soul: number
  num: number
}

function meltings(book: Book): Melting[] {
  const keepsakes = book.rows('KEEPSAKE').flatMap((row) => {
    const talent = Number(book.find('HERO', row.hero)?.Talent)
    return Object.values(KEEPSAKE_SOULS).map((kind) => {
      const num = UNBREAKABLE.includes(Number(row.equip)) ? 0 : soul_of(kind, talent)
      return { table: 'KEEPSAKE', row, piece: row.equip, soul: kind.soul, num }
    })
  })
  const by_table = (table: string, soul: number): Melting[] =>
    book.rows(table).map((row) => ({ table, row, piece: row.equip_id, soul, num: Number(row.soul_num) }))
  return [...keepsakes, ...by_table('DECOMPOSITION', OZ_ITEM.zhenhun), ...by_table('MAYFLYFJ', OZ_ITEM.mayfly_soul)]
}

/** Two treasures make one of the next quality. The market has few of them, so the dust that they leave may be a special. */
function check_treasures(book: Book): void {
  const price_of = (id: number): number => {
    const row = book.rows('CB_PRICE').find((each) => each.equip_type === itemtype.ZHENBAO && each.equip_id === id)
    return Number(row?.floor_price ?? 0)
  }
  for (const row of book.rows('EQUIPINLAY')) {
    const id = Number(row.id)
    const dust = Number(row.refining_exp)
    const price = price_of(id)
    const better = book.find('EQUIPINLAY', id + 1)
    if (price && dust * worth(book, OZ_ITEM.baochen) > SPECIAL * price)
      book.fault('EQUIPINLAY', row, `leaves ${dust} dust, and costs ${price}`)
    if (price && price_of(id + 1) > 2 * price)
      book.fault('CB_PRICE', better, `fetches ${price_of(id + 1)}, and two that make it cost ${price} each`)
    if (Number(better?.refining_exp) > 2 * dust)
      book.fault('EQUIPINLAY', better, `leaves more dust than the two of ${dust} that make it`)
  }
}

export function check_melting(book: Book): void {
  for (const { table, row, piece, soul, num } of meltings(book)) {
    const price = worth(book, piece)
    const value = num * worth(book, soul)
    if (price && value > price) book.fault(table, row, `costs ${price} a piece, which becomes ${value} gold's worth`)
  }
  check_treasures(book)
}
