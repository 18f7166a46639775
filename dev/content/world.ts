import { readFileSync } from 'node:fs'
import { packed_columns } from '../rows'
import { Book } from './Book'
import { check_balance } from './balance'
import { check_cells } from './cells'
import { tell } from './check'
import { main as list_pictures } from './manifest'
import { check_names } from './names'
import { own_list } from './owner'
import { check_people } from './people'
import { check_pictures } from './pictures'
import { check_purchases } from './purchases'
import { check_story } from './story'
import { check_supplies } from './supplies'
import { check_trade } from './trade'

/** `content/README.md` tells owners which columns only this game calls so. */
function readme_faults(): string[] {
  const list = own_list(packed_columns())
  return readFileSync('content/README.md', 'utf8').endsWith(`|---|---|\n${list}`)
    ? []
    : [`content/README.md must end with this list of columns:\n${list}`]
}

/** Checks the world that comes with the game: its people, stories and prices fit together. No owner's tables need to pass. */
export async function main(words: string[]): Promise<number> {
  await list_pictures()
  const book = new Book()
  // The check of any content tells these.
  check_cells(book)
  const told = book.faults.length
  check_people(book)
  await check_pictures(book)
  check_story(book)
  check_balance(book)
  check_purchases(book)
  check_trade(book)
  check_supplies(book)
  check_names(book)
  return tell(book, [...book.faults.slice(told), ...readme_faults()], words)
}
