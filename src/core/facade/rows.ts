/** What feature files bring for lists of the frame. */
import type { Feature, Rows } from './feature'

const KINDS: readonly (keyof Rows)[] = [
  'reports',
  'challenges',
  'places',
  'ways',
  'web_notices',
  'heard',
  'podiums',
  'seen',
  'once',
  'timers',
]

type RowOf<K extends keyof Rows> = NonNullable<Rows[K]>[keyof NonNullable<Rows[K]>]
type EntryOf<List> = List extends readonly (infer Entry)[] ? Entry : List

const joined: Feature[] = []
/** "kind key" > the row. */
const rows = new Map<string, unknown>()

export function add_rows(feature: Feature): void {
  const added = KINDS.flatMap((kind) =>
    Object.entries(feature[kind] ?? {}).map(([key, row]) => ({ name: `${kind} ${key}`, row })),
  )
  const taken = added.find(({ name }) => rows.has(name))
  if (taken) throw new Error(`Two features have the row ${taken.name}`)
  for (const { name, row } of added) rows.set(name, row)
  joined.push(feature)
}

/** The one row with that key. */
export const row_of = <K extends keyof Rows>(kind: K, key: keyof NonNullable<Rows[K]>): RowOf<K> | undefined =>
  rows.get(`${kind} ${String(key)}`) as RowOf<K> | undefined

/** What all features have of that kind. */
export const brought = <K extends keyof Feature>(kind: K) =>
  joined.flatMap<unknown>((feature) => feature[kind] ?? []) as EntryOf<NonNullable<Feature[K]>>[]

/** For tests: no feature is there. */
export function clear_rows(): void {
  joined.length = 0
  rows.clear()
}
