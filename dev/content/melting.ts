/** What is taken apart, or made of two of its kind, is worth no more than what she gave for it. */
import { OZ_ITEM } from '#core/names/named-items'
import { fragment_souls, KEEPSAKE_SOULS, soul_of, UNBREAKABLE } from '#hero/state/awakening/breakdown_rules'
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
  const by_table = (table: string, soul: number, count: (row: Row) => number): Melting[] =>
    book.rows(table).map((row) => ({ table, row, piece: row.equip_id, soul, num: count(row) }))
  const of_quality = ({ equip_id }: Row): number => fragment_souls(Number(book.find('EQUIP', equip_id)?.Quality))
  return [
    ...keepsakes,
    ...by_table('DECOMPOSITION', OZ_ITEM.zhenhun, of_quality),
    ...by_table('MAYFLYFJ', OZ_ITEM.mayfly_soul, ({ soul_num }) => Number(soul_num)),
  ]
}

/** Two treasures make one of the next quality. The market has few of them, so the dust that they leave may be a special. */
function check_treasures(book: Book): void {
  for (const row of book.rows('EQUIPINLAY')) {
    const next = Number(row.id) + 1
    const dust = Number(row.refining_exp)
    const value = dust * worth(book, OZ_ITEM.baochen)
    const price = Number(book.find('CB_PRICE', row.id, 'equip_id')?.floor_price ?? 0)
    const better = book.find('EQUIPINLAY', next)
    const offer = book.find('CB_PRICE', next, 'equip_id')
    if (price && value > SPECIAL * price)
      book.fault('EQUIPINLAY', row, `costs ${price} gold, and leaves dust for ${value}: ${SPECIAL * price} at most`)
    if (price && Number(offer?.floor_price) > 2 * price)
      book.fault('CB_PRICE', offer, `${next} costs ${offer?.floor_price}, and the two that make it ${price} each`)
    if (Number(better?.refining_exp) > 2 * dust)
      book.fault('EQUIPINLAY', better, `leaves more dust than the two of ${dust} that make it`)
  }
}

export function check_melting(book: Book): void {
  for (const { table, row, piece, soul, num } of meltings(book)) {
    const price = worth(book, piece)
    const value = num * worth(book, soul)
    if (price && value > price)
      book.fault(table, row, `costs ${price} a piece, and becomes souls for ${value}, which is more`)
  }
  check_treasures(book)
}
