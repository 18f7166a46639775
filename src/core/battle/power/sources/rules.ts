import type { Cell } from '#core/tables/rows/cells'
import { type AttrObject, isAttribute } from '../../attr/keys'
import { type AttrEntry, add_attr_prop, getatt, getatt2, level_key } from '../../attr/strings'

export type Adds = Readonly<AttrObject>
type AnyRow = Readonly<Record<string, unknown>>

/** Whom a source serves: 1 heroes, any other number spirits. */
export const HEROES = 1
export const SPIRITS = 2

const NOTHING: Adds = {}

/** Reads each text once: for those of tables, and others of which there are few. */
export function once<T>(read: (text: Cell) => T): (text?: Cell) => T {
  const known = new Map<Cell, T>()
  return (text = '') => {
    if (!known.has(text)) known.set(text, read(text))
    return known.get(text) as T
  }
}

/** The amounts of an attribute text by key, and by id. */
export const attributes = once<Adds>((text) => getatt(text))
export const attributes_by_id = once<Adds>((text) => getatt(text, 2))
export const entries = once<readonly AttrEntry[]>(getatt2)

/** The entries as a sum takes them: percentages as fractions, those of fights between players apart. */
export function suffixed(list: readonly AttrEntry[]): AttrObject {
  const sums: AttrObject = {}
  for (const { attr, value, per, type } of list) {
    const only = ['', '#pvp', '#pve'][type >> 1] ?? ''
    add_attr_prop(sums, `${attr}${only}${per ? '_mul' : ''}`, per ? value / 100 : value)
  }
  return sums
}
export const mixed = once<Adds>((text) => suffixed(entries(text)))

const columns = new WeakMap<AnyRow, Adds>()

/** The columns of a row that are attributes and hold something. */
export function apiProp(row: AnyRow | undefined): Adds {
  if (!row) return NOTHING
  let found = columns.get(row)
  if (!found) {
    const held = Object.entries(row).filter(([key, value]) => isAttribute(key) && Number(value) > 0)
    found = Object.fromEntries(held.map(([key, value]) => [key, Number(value)]))
    columns.set(row, found)
  }
  return found
}

/** Adds in place. */
export function add_to(sums: AttrObject, more: Adds | undefined, factor = 1): AttrObject {
  for (const key in more) sums[key] = (sums[key] ?? 0) + (more[key] || 0) * factor
  return sums
}

export const all_of = <T>(many: readonly T[] | Readonly<Record<string, T>> | undefined): T[] =>
  Object.values(many ?? {}).filter(Boolean)

export function sum_of<T>(many: Parameters<typeof all_of<T>>[0], adds: (each: T) => Adds | undefined): AttrObject {
  const sums: AttrObject = {}
  for (const each of all_of(many)) add_to(sums, adds(each))
  return sums
}

export const total = <T>(list: readonly T[], figure: (each: T) => unknown): number =>
  list.reduce((sum, each) => sum + (Number(figure(each)) || 0), 0)

/** Quality > how many have at least that one. */
export function by_quality(qualities: readonly number[]): Record<number, number> {
  const counts: Record<number, number> = {}
  for (const quality of qualities) for (let each = 1; each <= quality; each++) counts[each] = (counts[each] ?? 0) + 1
  return counts
}

/** The attributes at a level of a stepped table: the total of its band, and the band's growth for each level above. */
export function stepped(
  rows: readonly AnyRow[] | undefined,
  level: number | undefined,
  column = 'add',
  { lvkey = level_key(rows?.[0]), read = attributes } = {},
): AttrObject {
  const band = rows?.findLast((row) => Number(row[lvkey]) <= Number(level))
  if (!band) return {}
  const sums = { ...read(band[`${column}_sum`] as Cell) }
  const above = Number(level) - Number(band[lvkey])
  return above > 0 ? add_to(sums, read(band[column] as Cell), above) : sums
}

export const plus_percent = (sums: Adds, percent = 0): AttrObject => add_to({}, sums, 1 + (Number(percent) || 0) / 100)

/** In place and in order: a percentage of the text raises what is there, any other entry adds. */
export function with_bonus(sums: AttrObject, bonus: Cell | undefined): AttrObject {
  for (const { attr, value, per } of entries(bonus))
    sums[attr] = per ? (sums[attr] ?? 0) * (1 + value / 100) : (sums[attr] ?? 0) + value
  return sums
}

/** Two lists joined by "|": attributes, and what each gets. */
export function paired(keys: Cell, values: Cell): AttrObject {
  const sums: AttrObject = {}
  const amounts = String(values).split('|').map(Number)
  for (const [place, key] of String(keys).split('|').entries())
    if (isAttribute(key) && Number(amounts[place]) > 0) add_attr_prop(sums, key, amounts[place])
  return sums
}

/** The rows of an achievement table that are reached: how many, and their rewards. */
export function achieved<R>(rows: readonly R[] | undefined, reached: (row: R) => boolean, reward: (row: R) => Adds) {
  const found = (rows ?? []).filter(reached)
  return { prop: sum_of(found, reward), num: found.length }
}
export const first_reward = ({ att1, value1 }: { att1: string; value1: number }): Adds => ({ [att1]: Number(value1) })

/** A list, which may have come as a map, or the JSON text of either; empty for anything else. */
export function json_list<T>(list: readonly unknown[] | string | undefined): readonly T[] {
  try {
    const read: unknown = typeof list === 'string' ? JSON.parse(list || '[]') : list
    return typeof read === 'object' && read ? Object.values(read) : []
  } catch {
    return []
  }
}
