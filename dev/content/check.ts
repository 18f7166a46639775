import { readFileSync } from 'node:fs'
import { packed_columns } from '../rows'
import { Book } from './Book'
import { check_balance } from './balance'
import { check_cells } from './cells'
import { main as list_pictures } from './manifest'
import { check_names } from './names'
import { own_list } from './owner'
import { check_people } from './people'
import { check_pictures } from './pictures'
import { check_purchases } from './purchases'
import { ROOT } from './source'
import { check_story } from './story'
import { check_supplies } from './supplies'
import { missing_tables } from './tables'
import { check_trade } from './trade'
import { text_faults } from './wanted'

/** The README tells owners which columns only this game calls so. */
function readme_faults(): string[] {
  const list = own_list(packed_columns())
  return readFileSync('README.md', 'utf8').endsWith(`|---|---|\n${list}`)
    ? []
    : [`README.md must end with this list of columns:\n${list}`]
}

/** What no owner's tables and texts may have: without it, something is missing in his game or goes wrong there. */
function faults_of_any_world(book: Book): string[] {
  check_cells(book)
  const missing = missing_tables().map((name) => `${ROOT}/tables/${name}.json is missing`)
  return [...missing, ...book.faults, ...text_faults()]
}

/** What would spoil only the world that comes with the game: its people, stories and prices fit together. */
async function faults_of_our_world(book: Book): Promise<string[]> {
  const before = book.faults.length
  check_people(book)
  await check_pictures(book)
  check_story(book)
  check_balance(book)
  check_purchases(book)
  check_trade(book)
  check_supplies(book)
  check_names(book)
  return [...book.faults.slice(before), ...readme_faults()]
}

/** Checks that the content fits together and holds every text that is asked for. Words narrow it to files whose name contains one. */
export async function main(words: string[]): Promise<number> {
  await list_pictures()
  const book = new Book()
  const is_wanted = (fault: string): boolean => !words.length || words.some((word) => fault.includes(word))
  const faults = faults_of_any_world(book).filter(is_wanted)
  const own_faults = (await faults_of_our_world(book)).filter(is_wanted)
  for (const fault of faults) console.log(fault)
  if (own_faults.length) console.log('Only for the world that comes with the game, and no fault of tables of your own:')
  for (const fault of own_faults) console.log(fault)
  const rows = book.names.reduce((sum, name) => sum + book.rows(name).length, 0)
  const count = faults.length + own_faults.length
  console.log(`${book.names.length} tables, ${rows} rows, ${count} faults`)
  return count ? 1 : 0
}
