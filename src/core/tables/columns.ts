/**
 * Gives the cells of a table the form that the types of its rows promise, whoever has written it: an export may write a
 * number as a text, a list with one entry as a number, and nothing as 0.
 */
import { as_id, as_number } from '#core/numbers'

/**
 * Table > its columns, each with its form: "'" a text, "#" a number or text; what has none is a number. "?" follows where the
 * game does without the column, then "!" where only this game calls it so. The name "" is any column that has no form of its own.
 */
type Promised = Readonly<Record<string, string>>

let promised: Promised = {}

export function expect_columns(all: Promised): void {
  promised = all
}

/** Columns that tell the same: a row may fill either. */
const TWINS: Readonly<Record<string, readonly (readonly [string, string])[]>> = {
  HERO: [['text', 'Description']],
  SYSFZINFO: [
    ['hero_name', 'feizi_name'],
    ['Gender', 'sex'],
  ],
  CLOTHSPACESKILL: [['skill_name', 'name']],
}

export const twins_of = (table: string) => TWINS[table] ?? []

/** Where a row of a stepped table begins: an export may call that either way. */
const FIRST_LEVEL = ['level', 'lv']

/** A column's place in a line; -1 where the table lacks it. */
function place_of(name: string, header: readonly string[]): number {
  const names = header.includes(name) || !FIRST_LEVEL.includes(name) ? [name] : FIRST_LEVEL
  return header.findIndex((column) => names.includes(column))
}

type Read = (cell: unknown) => unknown

/** Where all cells are texts, so is the 0 that stands for nothing. */
const as_text: Read = (cell) => (cell === '0' ? '' : String(cell || ''))

const READ: Readonly<Record<string, Read>> = {
  '': as_number,
  "'": as_text,
  '#': as_id,
}

const as_it_is: Read = (cell) => cell

export interface Column {
  name: string
  /** Its place in a line; -1 where the table lacks it. */
  place: number
  read: Read
}

/** The columns that the game reads of a table. */
const promised_in = (table: string, all: Promised) =>
  (all[table]?.split(' ') ?? []).map((column) => {
    const [, name = '', form = '', optional, own] = /^(\w*)(['#]?)(\??)(!?)$/.exec(column) ?? []
    return { name, read: READ[form] ?? as_it_is, optional: !!optional, own: !!own }
  })

/** The columns of its rows: those that the table has, and those that it should have but for the game's own. */
export function columns_of(table: string, header: readonly string[], all = promised): Column[] {
  const columns = promised_in(table, all)
  const names = new Set([
    ...header,
    ...columns.flatMap(({ name, optional, own }) => (optional || own ? [] : name || [])),
  ])
  const forms = new Map(columns.map(({ name, read }) => [name, read]))
  const other = forms.get('') ?? as_it_is
  return [...names].map((name) => ({ name, place: place_of(name, header), read: forms.get(name) ?? other }))
}

/** What the game reads and the table has not, nor its twin. */
export function missing_columns(table: string, header: readonly string[], all = promised): string[] {
  const is_there = (name: string): boolean =>
    (twins_of(table).find((pair) => pair.includes(name)) ?? [name]).some((twin) => place_of(twin, header) >= 0)
  return promised_in(table, all).flatMap(({ name, optional }) => (!name || optional || is_there(name) ? [] : name))
}

/** The columns of a table that only this game calls so. */
export const own_columns = (table: string, all = promised) =>
  promised_in(table, all).filter(({ name, own }) => name && own)
