import { chance } from '#core/chance'
import type { Id } from '#core/Main'
import type { Request } from '#core/names/messages'
import { read_table, table_names } from '#dev/tables'
import type { Visit } from './define'
import { handlers } from './handler_files'
import { by_rules, read_lately } from './rows'

type Fields = Record<string, string>

/** The numbers in that column of a table. */
const columns = new Map<string, readonly string[]>()

function column(table: string, name: string): readonly string[] {
  const key = `${table}.${name}`
  const known = columns.get(key)
  if (known) return known
  const [header = [], ...lines] = table_names().includes(table) ? read_table(table).data : []
  const place = header.indexOf(name)
  const found = lines.map((cells) => Number(cells[place])).filter((cell) => cell >= 0)
  const texts = [...new Set(found)].map(String)
  columns.set(key, texts)
  return texts
}

/** One of a few small numbers, as most kinds and places are, or of the ids in a table that the handler reads. */
function guess(field: string): string {
  if (/^(num|count)$/.test(field)) return '1'
  const table = chance.pick([...read_lately]) ?? ''
  const ids = column(table, chance.below(2) ? field : 'id')
  return (chance.below(5) < 3 && chance.pick(ids)) || String(chance.below(6))
}

/** So often it is tried with each event. */
const ROUNDS = 2

/**
 * Finds by trial with which fields a request is worth most to her, so that a test can go through all requests and nobody has to
 * list them. What the trials do is done.
 */
export function try_out(
  t: string,
  visit: Visit,
  { acts, tries, worth }: { acts: readonly Id[]; tries: number; worth: (answer: object) => number },
): Request | undefined {
  const handler = handlers.get(t)
  let best: Fields | undefined
  let most = 0
  read_lately.clear()
  let end = handler ? tries : 0
  for (let trial = 0; trial < end; trial++) {
    const fields: Fields = {}
    const read = (_: object, name: string | symbol) => {
      if (typeof name !== 'string') return undefined
      const is_event = name.includes('act')
      if (is_event) end = Math.max(end, ROUNDS * acts.length)
      fields[name] ??= is_event ? String(acts[trial % acts.length]) : guess(name)
      return fields[name]
    }
    const ask = new Proxy({}, { get: read, has: () => true })
    try {
      const value = worth(by_rules(() => handler?.(ask as never, visit) ?? {}))
      if (value > most) [best, most] = [fields, value]
    } catch {
      // No page sends such a request.
    }
    if (!Object.keys(fields).length) break
  }
  return best && ({ t, ...best } as unknown as Request)
}
