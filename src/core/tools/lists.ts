import { chance } from '#core/chance'
import { keyed } from '#core/keyed'

type Entry = object
/** A list, or a map of entries by id. */
type Entries<T> = readonly T[] | Readonly<Record<string, T>>
/** Fields and their values: 5 and "5" are equal, for ids come in both forms. */
type Match = Readonly<Record<string, unknown>>

const field = (entry: unknown, name: string): unknown => (entry as Record<string, unknown> | undefined)?.[name]
const equal = (a: unknown, b: unknown): boolean => a === b || (a != null && b != null && String(a) === String(b))
const fits = (entry: unknown, match: Match): boolean =>
  Object.entries(match).every(([name, value]) => equal(field(entry, name), value))

function where<T>(list: Entries<T>, match: Match): string | undefined {
  return Object.keys(list).find((key) => fits((list as Record<string, T>)[key], match))
}

function remove<T>(list: T[] | Record<string, T>, key: string): void {
  if (Array.isArray(list)) list.splice(Number(key), 1)
  else delete list[key]
}

function search_list_by_id<T>(list: Entries<T>, name: string, value: unknown): T | null
function search_list_by_id<T>(list: Entries<T>, name: string, value: unknown, mode: 'index'): number
function search_list_by_id<T>(list: Entries<T>, name: string, value: unknown, mode: 'all'): T[]
function search_list_by_id<T>(list: T[] | Record<string, T>, name: string, value: unknown, mode: -1): T | null
function search_list_by_id<T>(list: T[] | Record<string, T>, name: string, value: unknown, mode: T): null
/** Finds by one field. Mode "index": the place, -1 for none; "all": every match; -1: takes it out; else: puts `mode` there. */
function search_list_by_id<T>(list: Entries<T>, name: string, value: unknown, mode?: unknown): unknown {
  if (mode === 'all') return Object.values(list).filter((entry) => fits(entry, { [name]: value }))
  const key = where(list, { [name]: value })
  if (mode === 'index') return key === undefined ? -1 : Number(key)
  if (key === undefined) return null
  const open = list as Record<string, unknown>
  const found = open[key]
  if (mode === undefined) return found
  if (mode === -1) {
    remove(open, key)
    return found
  }
  open[key] = mode
  return null
}

const by_key = <T extends Entry>(rows: readonly T[] | undefined, name: string): [string, T][] =>
  (rows ?? []).map((row) => [String(field(row, name)), row])

/** Lists and maps of records. */
export const lists = {
  /** The first entry whose fields hold all these values. */
  search_list<T>(list: Entries<T> | undefined, match: Match): T | undefined {
    return Object.values(list ?? {}).find((entry) => fits(entry, match))
  },
  /** Its place, or -1. */
  search_index: <T>(list: readonly T[], match: Match): number => list.findIndex((entry) => fits(entry, match)),
  search_list_by_id,
  /** Replaces the entry that matches by one with the changes. */
  list_rp<T extends Entry>(list: T[], match: Match, changes: Partial<T>): void {
    const place = lists.search_index(list, match)
    const entry = list[place]
    if (entry) list[place] = { ...entry, ...changes }
  },

  /** Rows by the value of a field; of equal ones the last. */
  arr2obj: <T extends Entry>(rows: readonly T[] | undefined, name: string): Record<string, T> =>
    keyed(Object.fromEntries(by_key(rows, name))),
  /** Lists of rows by the value of a field. */
  arr2objarr<T extends Entry>(rows: readonly T[] | undefined, name: string): Record<string, T[]> {
    const groups = keyed<T[]>()
    for (const [key, row] of by_key(rows, name)) groups[key] = [...(groups[key] ?? []), row]
    return groups
  },
  /** The values of a map: by rising whole-number keys, or by rising `sort_k`. */
  obj2arr<T>(map: Readonly<Record<string, T>> | undefined, { sort_k }: { sort_k?: string } = {}): T[] {
    const values = Object.values(map ?? {})
    return sort_k ? values.sort((a, b) => Number(field(a, sort_k)) - Number(field(b, sort_k))) : values
  },
  obj_join: (map: Readonly<Record<string, unknown>>): string => Object.values(map).join('|'),

  /** Sorts in place; equal entries keep their order. */
  insertionSort: <T>(list: T[], compare: (a: T, b: T) => number): T[] => list.sort(compare),
  /** Sorts in place by these fields in turn, each falling. */
  hjsort<T>(list: T[], names: readonly string[]): T[] {
    const worth = (entry: T, name: string): number => Number(field(entry, name)) || 0
    return list.sort((a, b) => names.reduce((order, name) => order || worth(b, name) - worth(a, name), 0))
  },

  /** A copy with whole numbers for values. */
  int_obj: (map: Readonly<Record<string, unknown>>): Record<string, number> =>
    Object.fromEntries(Object.entries(map).map(([key, value]) => [key, Math.trunc(Number(value)) || 0])),
  compare_obj(a: Match, b: Match): boolean {
    return Object.keys(a).length === Object.keys(b).length && fits(a, b)
  },
  /** What the second has more than the first, by key. */
  dif_obj(a: Readonly<Record<string, number>>, b: Readonly<Record<string, number>>): Record<string, number> {
    const keys = new Set([...Object.keys(a), ...Object.keys(b)])
    return Object.fromEntries([...keys].map((key) => [key, (b[key] ?? 0) - (a[key] ?? 0)]))
  },
  /** The map at that path, made where it is missing. */
  get_attr<T extends Entry>(map: Record<string, unknown>, path: readonly (string | number)[]): T {
    let place = map
    for (const key of path) {
      const inner = (Object.hasOwn(place, key) && place[key]) || keyed()
      place[key] = inner
      place = inner as Record<string, unknown>
    }
    return place as T
  },
  /** A record that may still be its JSON text. Text that is none counts as an empty record. */
  get_json<T extends Entry>(value: string | T | null | undefined): Partial<T> {
    if (typeof value !== 'string') return value ?? {}
    try {
      const parsed: unknown = JSON.parse(value)
      return typeof parsed === 'object' && parsed ? (parsed as T) : {}
    } catch {
      return {}
    }
  },

  random_arr: <T>(list: readonly T[]): T | undefined => chance.pick(list),
  /** So many different entries by chance, or all when there are fewer. */
  getRandomElements<T>(list: readonly T[], count: number): T[] {
    const rest = [...list]
    const drawn: T[] = []
    while (rest.length && drawn.length < count) drawn.push(...rest.splice(chance.below(rest.length), 1))
    return drawn
  },
}
