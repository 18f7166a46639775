import { itemtype } from '#core/names/items'
import type { Book, Cell, Row } from './Book'
import { coins, type Thing, things_in } from './worth'

/** What she can own, by the kind of its award. */
const OWNED: Record<number, string> = {
  [itemtype.ITEM]: 'EQUIP',
  [itemtype.CLOTH]: 'CLOTH',
  [itemtype.UNIT]: 'FURNITURE',
}

/** Tables that call things by name once more, and which thing a row means. */
const NAMED_AGAIN: Record<string, (row: Row) => Pick<Thing, 'type' | 'id'> | undefined> = {
  PINLI: ({ item_id }) => coins(item_id),
  SHENHECRAFT: ({ equip_id }) => coins(equip_id),
  KEEPSAKE: ({ equip }) => coins(equip),
  ELFPASSIVE: ({ equip_id }) => coins(equip_id),
  ACTBUILDSHOP: ({ award }) => things_in(award)[0],
  MHL_SHOP: ({ award }) => things_in(award)[0],
}

/** Whoever and whatever she can meet or own, by the column of the names. */
const NAMES: Readonly<Record<string, string>> = {
  EQUIP: 'name',
  HERO: 'hero_name',
  SYSFZINFO: 'hero_name',
  CLOTH: 'name',
  ELF: 'elf_name',
  FURNITURE: 'name',
  EQUIPGEM: 'equip_gem',
  EQUIPINLAY: 'name',
  SPACEWEAPON: 'name',
  GUARD: 'name',
  ZINVSKILL: 'name',
}

/** Whose souls are called after them. */
const WITH_SOULS = ['HERO', 'ELF']

/** No two things have one name, and no thing has two. */
export function check_names(book: Book): void {
  const called = new Map<Cell, string>()
  for (const [table, column] of Object.entries(NAMES))
    for (const row of book.rows(table)) {
      const name = row[column] ?? ''
      const other = called.get(name)
      if (other) book.fault(table, row, `is called ${name}, like ${other}`)
      called.set(name, `${table} ${Object.values(row)[0]}`)
    }
  for (const table of WITH_SOULS)
    for (const row of book.rows(table)) {
      const soul = book.find('EQUIP', row.equip_id)
      const name = String(row[NAMES[table] ?? ''])
      if (soul && !String(soul.name).startsWith(name))
        book.fault('EQUIP', soul, `is the soul of ${name}, and its name must begin so`)
    }
  for (const [table, thing_of] of Object.entries(NAMED_AGAIN))
    for (const row of book.rows(table)) {
      const { type = 0, id } = thing_of(row) ?? {}
      // a book is called after what it teaches
      const name = String(book.find(OWNED[type] ?? '', id)?.name ?? '').replace(/[《》]/g, '')
      if (name && row.name !== name) book.fault(table, row, `calls ${name} ${row.name}`)
    }
}
