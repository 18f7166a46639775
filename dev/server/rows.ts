import { without_proxies } from '#core/facade/proxies'
import { with_tables } from '#core/tables/ApiTool'
import { without_texts } from '#core/tables/Lang'
import type { Rows } from '#core/tables/rows/Rows'
import { read_table, table_names } from '#dev/tables'

const made = new WeakMap<object, readonly object[]>()

/** The rows of a table as the game's content has them now. */
export function rows<N extends keyof Rows>(name: N): Rows[N][] {
  const { data } = read_table(name)
  const [header, ...lines] = data
  const all =
    made.get(data) ??
    lines.map((cells) => Object.freeze(Object.fromEntries(header.map((column, index) => [column, cells[index]]))))
  made.set(data, all)
  return [...all] as Rows[N][]
}

/** Runs rules of the client's that look their tables up themselves. They find nothing else of a page: no state, no texts. */
export function by_rules<T>(reckon: () => T): T {
  let names: readonly string[] | undefined
  const read = (name: string) => {
    names ??= table_names()
    return names.includes(name) ? read_table(name).data : []
  }
  return without_texts(() => without_proxies(() => with_tables(read, reckon)))
}
