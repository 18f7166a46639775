import type { Feature, Rows } from './feature'

const KINDS: readonly (keyof Rows)[] = ['reports', 'challenges']

type RowOf<K extends keyof Rows> = NonNullable<Rows[K]>[keyof NonNullable<Rows[K]>]

/** "kind key" > the row. */
const rows = new Map<string, unknown>()

export function add_rows(feature: Feature): void {
  const added = KINDS.flatMap((kind) =>
    Object.entries(feature[kind] ?? {}).map(([key, row]) => ({ name: `${kind} ${key}`, row })),
  )
  const taken = added.find(({ name }) => rows.has(name))
  if (taken) throw new Error(`Two features have the row ${taken.name}`)
  for (const { name, row } of added) rows.set(name, row)
}

/** What a feature file brings for that key. */
export const row_of = <K extends keyof Rows>(kind: K, key: keyof NonNullable<Rows[K]>): RowOf<K> | undefined =>
  rows.get(`${kind} ${String(key)}`) as RowOf<K> | undefined

/** For tests: no feature is there. */
export const clear_rows = (): void => rows.clear()
