import { build } from '#core/config/build'
import { debugging, oz_get_opt } from '#core/config/options'
import { oz_log } from '#core/log'
import { columns_of, expect_columns, missing_columns, twins_of } from './columns'
import type { Rows } from './rows/Rows'

type TableName = keyof Rows

/** A row of that table. Rows are shared: copy one before changing it. */
export type Row<N extends TableName> = Readonly<Rows[N]>

/** Values of some columns. */
export type Key<N extends TableName> = { readonly [Column in keyof Rows[N]]?: string | number }

type AnyRow = Readonly<Record<string, unknown>>

/** Where a table lies: its file's version, and the bundle that holds it. */
export interface Source {
  ver: string
  bundle: string
}

/** Text columns that take the place of another while a store reviews the build. */
const REVIEW = {
  Description2: 'Description',
  msg2: 'msg',
  question2: 'question',
  answer12: 'answer1',
  answer22: 'answer2',
  answer32: 'answer3',
}

function to_rows(name: string, data: readonly unknown[], review: boolean): AnyRow[] {
  const [header = [], ...lines] = data as [string[], ...unknown[][]]
  const missing = debugging('buginfo') ? missing_columns(name, header) : []
  if (missing.length) oz_log(`${name} lacks ${missing.join(', ')}`)
  const columns = columns_of(name, header)
  const twins = twins_of(name)
  const variants = Object.entries(REVIEW).filter(([variant]) => header.includes(variant))
  return lines.map((cells) => {
    const row: Record<string, unknown> = {}
    for (const { name, place, read } of columns) row[name] = read(cells[place] ?? '')
    for (const [variant, column] of variants) {
      if (review && row[variant]) row[column] = row[variant]
      delete row[variant]
    }
    for (const [one, other] of twins) {
      row[one] ||= row[other]
      row[other] ||= row[one]
    }
    return import.meta.env?.DEV ? Object.freeze(row) : row
  })
}

/** Its rows are made when somebody asks for them: most tables of a bundle wait long for that. */
class Table {
  /** Joined column names > joined values > rows, made when a set of columns is first asked for. */
  readonly indexes = new Map<string, Map<string, AnyRow[]>>()
  private made: readonly AnyRow[] | undefined
  private readonly review = Boolean(oz_get_opt('shh'))

  constructor(
    private readonly name: string,
    private data: readonly unknown[],
  ) {}

  get rows(): readonly AnyRow[] {
    this.made ??= to_rows(this.name, this.data, this.review)
    this.data = []
    return this.made
  }
}

const tables = new Map<string, Table>()
/** Files that are no tables: the language table's texts, a word list, a mark for each bundle. */
const others = new Map<string, unknown>()
const sources = new Map<string, Source>()
const missed = new Set<string>()

function store(name: string, data: unknown): void {
  if (!Array.isArray(data)) {
    others.set(name, data)
    return
  }
  tables.set(name, new Table(name, data))
  if (name !== 'JSONVER') return
  for (const [table, ver, bundle] of data.slice(1))
    sources.set(String(table), { ver: String(ver), bundle: String(bundle || '') })
}

/** Answers in the place of the loaded tables. */
let lender: ((name: string) => Table) | undefined
const lent = new WeakMap<object, Table>()

/** For a server that reckons by the client's rules: meanwhile tables come from `read`, and the loaded ones rest. */
export function with_tables<T>(read: (name: string) => readonly unknown[], reckon: () => T): T {
  const before = lender
  const known = new Map<string, Table>()
  const borrow = (name: string): Table => {
    const data = read(name)
    const found = lent.get(data) ?? new Table(name, data)
    lent.set(data, found)
    known.set(name, found)
    return found
  }
  lender = (name) => known.get(name) ?? borrow(name)
  try {
    return reckon()
  } finally {
    lender = before
  }
}

function table(name: string): Table | undefined {
  if (lender) return lender(name)
  const found = tables.get(name)
  if (!found && !missed.has(name)) {
    missed.add(name)
    oz_log(`${name} is read before it is loaded, in ${build.CURR_SCENE_ID}`, 'error')
  }
  return found
}

/** Most questions name one column: these need no joining, which costs more than the answer. */
const join = (values: readonly unknown[]): string => (values.length === 1 ? String(values[0] ?? '') : values.join('\n'))

function index_by(rows: readonly AnyRow[], columns: readonly string[]): Map<string, AnyRow[]> {
  const index = new Map<string, AnyRow[]>()
  for (const row of rows) {
    const values = join(columns.map((column) => row[column]))
    const group = index.get(values)
    if (group) group.push(row)
    else index.set(values, [row])
  }
  return index
}

function matches<N extends TableName>(name: N, key: Key<N>): readonly Row<N>[] {
  const found = table(name)
  if (!found) return []
  const columns = Object.keys(key)
  const by = join(columns)
  let index = found.indexes.get(by)
  if (!index) {
    index = index_by(found.rows, columns)
    found.indexes.set(by, index)
  }
  return (index.get(join(Object.values(key))) ?? []) as unknown as readonly Row<N>[]
}

/** The tables in memory. Ids are compared as text: 617 finds "617". A table that is not loaded answers like an empty one. */
export const ApiTool = {
  /** The first row whose columns hold all values of `key`. */
  getAPINode: <N extends TableName>(name: N, key: Key<N>): Row<N> | undefined => matches(name, key)[0],

  /** All such rows in table order; nothing when there is none. */
  getAPINodes<N extends TableName>(name: N, key: Key<N>): readonly Row<N>[] | undefined {
    const rows = matches(name, key)
    return rows.length ? rows : undefined
  },

  /** All rows in table order. */
  getAPI: <N extends TableName>(name: N): readonly Row<N>[] => (table(name)?.rows ?? []) as readonly Row<N>[],

  /** What was stored under the name, or nothing while it is not loaded. */
  getAPI2(name: string): unknown {
    return tables.get(name)?.rows ?? others.get(name)
  },

  /** Stores a downloaded file. A bundle holds its tables in the order of the version file; one that is not whole is refused. */
  add_json(text: string, name: string): void {
    const members = [...sources].filter(([, source]) => source.bundle === name).map(([member]) => member)
    if (!members.length) {
      store(name, text.startsWith('{') ? JSON.parse(text).data : text)
      return
    }
    const parts = text.split('||{').map((part, index) => JSON.parse(index ? `{${part}` : part))
    if (parts.length !== members.length)
      throw new Error(`${name} has ${parts.length} tables instead of ${members.length}`)
    members.forEach((member, index) => {
      store(member, parts[index].data)
    })
    others.set(name, true)
  },

  /** Where the table's file lies, from the version file. */
  source: (name: string): Source | undefined => sources.get(name),

  getItemNode: (key: Key<'EQUIP'>): Row<'EQUIP'> | undefined => ApiTool.getAPINode('EQUIP', key),
  getItem: (id: string | number): Row<'EQUIP'> | undefined => ApiTool.getAPINode('EQUIP', { id }),
  getStageNode: (key: Key<'STAGE'>): Row<'STAGE'> | undefined => ApiTool.getAPINode('STAGE', key),
  getLevelNode: (key: Key<'LEVEL'>): Row<'LEVEL'> | undefined => ApiTool.getAPINode('LEVEL', key),
  getHeroHouGongNode: (key: Key<'HEROHOUGONG'>): Row<'HEROHOUGONG'> | undefined =>
    ApiTool.getAPINode('HEROHOUGONG', key),
  getLIHUINode: (key: Key<'LIHUI'>): Row<'LIHUI'> | undefined => ApiTool.getAPINode('LIHUI', key),
  getPingJNode: (key: Key<'PINGJIA'>): Row<'PINGJIA'> | undefined => ApiTool.getAPINode('PINGJIA', key),

  /** For tests: nothing is loaded. */
  clear(): void {
    for (const memory of [tables, others, sources, missed]) memory.clear()
    expect_columns({})
  },
}
