import { missing_columns } from '#core/tables/columns'
import { columns_of_types, packed } from '../rows'
import { ROOT, read_table, table_names } from './source'

export type Cell = string | number
export type Row = Readonly<Record<string, Cell>>
/** Reports what is wrong with the thing being looked at. */
export type Say = (what: string) => void

/** The content as the checks read it: rows by column, found by any column, and the faults found so far. */
export class Book {
  readonly faults: string[] = []
  private readonly tables = new Map<string, { columns: readonly string[]; rows: readonly Row[] }>()
  private readonly indexes = new Map<string, Map<string, Row>>()
  /** Table > column > what the type of its rows promises. */
  private readonly forms = columns_of_types()
  private readonly promised = packed(this.forms)

  constructor(private readonly root = ROOT) {
    for (const name of table_names(root)) this.load(name)
  }

  has(table: string): boolean {
    return this.tables.has(table)
  }
  get names(): string[] {
    return [...this.tables.keys()]
  }
  columns(table: string): readonly string[] {
    return this.tables.get(table)?.columns ?? []
  }
  rows(table: string): readonly Row[] {
    return this.tables.get(table)?.rows ?? []
  }

  /** The columns that the game reads. */
  read_columns(table: string): string[] {
    return Object.keys(this.forms[table] ?? {}).filter(Boolean)
  }
  /** Of some tables it reads any column. */
  is_read(table: string, column: string): boolean {
    const forms = this.forms[table] ?? {}
    return column in forms || '' in forms
  }
  /** "" for a column of numbers, else a sign. */
  form(table: string, column: string): string {
    return this.forms[table]?.[column] ?? this.forms[table]?.[''] ?? ''
  }

  /** The row of that id, or with that value in another column. */
  find(table: string, id: Cell | undefined, column = this.columns(table)[0] ?? ''): Row | undefined {
    const name = `${table}.${column}`
    let index = this.indexes.get(name)
    if (!index) {
      index = new Map(this.rows(table).map((row) => [String(row[column]), row]))
      this.indexes.set(name, index)
    }
    return index.get(String(id))
  }

  /** A fault of one row. Tables keep a row a line, after the title and the columns. */
  fault(table: string, row: Row | undefined, what: string): void {
    const line = row ? this.rows(table).indexOf(row) + 3 : 1
    const id = row ? `${Object.values(row)[0]} ` : ''
    const fault = `${this.root}/tables/${table}.json:${line} ${id}${what}`
    if (!this.faults.includes(fault)) this.faults.push(fault)
  }

  /** Visits the filled cells of a column. */
  each(table: string, column: string, visit: (value: Cell, say: Say, row: Row) => void): void {
    if (!this.has(table)) return
    if (missing_columns(table, this.columns(table), this.promised).includes(column))
      this.fault(table, undefined, `the column ${column} is missing`)
    for (const row of this.rows(table)) {
      const value = row[column]
      if (value) visit(value, (what) => this.fault(table, row, `${column}: ${what}`), row)
    }
  }

  /** Rows in table order, by the values of these columns. */
  groups(table: string, columns: readonly string[]): Row[][] {
    const groups = new Map<string, Row[]>()
    for (const row of this.rows(table)) {
      const key = columns.map((column) => row[column]).join('/')
      const group = groups.get(key)
      if (group) group.push(row)
      else groups.set(key, [row])
    }
    return [...groups.values()]
  }

  private load(name: string): void {
    const [columns, ...lines] = read_table(name, this.root, ({ message }) => this.faults.push(message)).data
    const rows = lines.map((line) => Object.fromEntries(columns.map((column, i) => [column, line[i] ?? ''])))
    if (columns.length) this.tables.set(name, { columns, rows })
  }
}
