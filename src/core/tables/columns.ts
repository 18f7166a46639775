/**
 * Gives the cells of a table the form that the types of its rows promise, whoever has written it: an export may write a
 * number as a text, a list with one entry as a number, and nothing as 0.
 */
import { as_id, as_number } from '#core/numbers'

/**
 * Table > its columns, each with its form: "'" a text, "#" a number or text; what has none is a number. "?" follows where a
 * table may lack the column. The name "" is any column that has no form of its own.
 */
type Promised = Readonly<Record<string, string>>

let promised: Promised = {}

export function expect_columns(all: Promised): void {
  promised = all
}

/** Columns that tell the same: a row may fill either. */
const TWINS: Readonly<Record<string, readonly (readonly [string, string])[]>> = {
  SYSFZINFO: [
    ['hero_name', 'feizi_name'],
    ['Gender', 'sex'],
  ],
  CLOTHSPACESKILL: [['skill_name', 'name']],
}

export const twins_of = (table: string) => TWINS[table] ?? []

type Read = (cell: unknown) => unknown

const READ: Readonly<Record<string, Read>> = {
  '': as_number,
  "'": (cell) => (typeof cell === 'string' ? cell : String(cell || '')),
  '#': as_id,
}

const as_it_is: Read = (cell) => cell

export interface Column {
  name: string
  /** Its place in a line; -1 where the table lacks it. */
  place: number
  read: Read
}

/** The columns of its rows: those that the table has, and those that it should have. */
export function columns_of(table: string, header: readonly string[], all = promised): Column[] {
  const names = new Set(header)
  const forms = new Map<string, Read>()
  for (const column of all[table]?.split(' ') ?? []) {
    const [, name = '', form = '', optional] = /^(\w*)(['#]?)(\??)$/.exec(column) ?? []
    forms.set(name, READ[form] ?? as_it_is)
    if (name && !optional) names.add(name)
  }
  const other = forms.get('') ?? as_it_is
  return [...names].map((name) => ({ name, place: header.indexOf(name), read: forms.get(name) ?? other }))
}
