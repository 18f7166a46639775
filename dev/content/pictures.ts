import { FORMS } from '../../content/art/things/item'
import { ROOM } from '../../content/art/villa/room'
import type { Book } from './Book'
import { THING_TABLES } from './things'

const FURNITURE = ['FURNITURE', 'unit'] as const

/** Every thing has a form that is drawn, and no two of a kind have the same drawing, be it by an id that two tables share. */
export async function check_pictures(book: Pick<Book, 'rows' | 'fault'>): Promise<void> {
  // it reads the looks, which the check has only now written
  const { artwork } = await import('../../content/art/artwork')
  const seen = new Map<string, string>()
  for (const [table, prefix] of [...THING_TABLES, FURNITURE]) {
    for (const row of book.rows(table)) {
      if (row.form && !(row.form in (table === 'FURNITURE' ? ROOM : FORMS)))
        book.fault(table, row, `nobody has drawn "${row.form}"`)
      // the names of filters and clips are not seen
      const drawing = prefix + artwork.draw(`${prefix}${row.id}_png`)?.replace(/(id="|#)p\w+/g, '')
      const twin = seen.get(drawing)
      if (twin) book.fault(table, row, `has the same picture as ${twin}`)
      else seen.set(drawing, `${table} ${row.id}`)
    }
  }
}
