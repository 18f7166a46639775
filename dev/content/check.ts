import { Book } from './Book'
import { check_cells } from './cells'
import { main as list_pictures } from './manifest'
import { ROOT } from './source'
import { missing_tables } from './tables'
import { text_faults } from './wanted'

/** Prints the faults that the words ask for, by the names of their files, and says how the check ends. */
export function tell(book: Book, faults: readonly string[], words: readonly string[]): number {
  const own = faults.filter((fault) => !words.length || words.some((word) => fault.includes(word)))
  for (const fault of own) console.log(fault)
  const rows = book.names.reduce((sum, name) => sum + book.rows(name).length, 0)
  console.log(`${book.names.length} tables, ${rows} rows, ${own.length} faults`)
  return own.length ? 1 : 0
}

/**
 * Checks that the content fits together and holds every text that is asked for. This goes for an owner's tables as well:
 * with such a fault something is missing in his game or goes wrong there.
 */
export async function main(words: string[]): Promise<number> {
  await list_pictures()
  const book = new Book()
  check_cells(book)
  const missing = missing_tables().map((name) => `${ROOT}/tables/${name}.json is missing`)
  return tell(book, [...missing, ...book.faults, ...text_faults()], words)
}
