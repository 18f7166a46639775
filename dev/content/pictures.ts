import { FORMS } from '../../content/art/things/item'
import type { Book, Row } from './Book'
import { THING_TABLES } from './things'

/** Slots of clothes that are drawn as on the figure, by their column `look`. */
const WORN = [1, 2, 4]

/** Every thing has a form that is drawn, and no two rows of a table have the same drawing. */
export async function check_pictures(book: Book): Promise<void> {
  // it reads the looks, which the check has only now written
  const { artwork } = await import('../../content/art/artwork')
  for (const [table, prefix] of THING_TABLES) {
    const seen = new Map<string | undefined, Row>()
    for (const row of book.rows(table).filter((row) => !(table === 'CLOTH' && WORN.includes(Number(row.type) % 10)))) {
      if (row.form && !(row.form in FORMS)) book.fault(table, row, `nobody has drawn "${row.form}"`)
      // the names of filters and clips are not seen
      const drawing = artwork.draw(`${prefix}${row.id}_png`)?.replace(/(id="|#)p\w+/g, '')
      const twin = seen.get(drawing)
      if (twin) book.fault(table, row, `has the same picture as ${twin.id}`)
      else seen.set(drawing, row)
    }
  }
}
