import type { battle_mode } from '../battle_mode'
import { check_pvp } from '../modes'
import { attrshow, getAttrName } from './display'
import { type AttrObject, attrAll, idOf, isAttribute, keyOf } from './keys'
import { fixed_prop, get_attr_num } from './numbers'

/** One entry "id#value#type#mode" of an attribute string. An odd type is a percentage. */
export interface AttrEntry {
  attr: string
  att_id: number
  mode?: string
  value: number
  type: number
  per: boolean
  /** Name and value as shown, when they were asked for. */
  show_attr?: string
  show_val?: string
}

interface EntryOptions {
  /** Only entries of these types. */
  tarr?: number[]
  /** With name and value to show. */
  sm?: unknown
}

function shown(entry: AttrEntry): AttrEntry {
  const show_val = `${attrshow(entry.attr, entry.value)}${entry.per ? '%' : ''}`
  return { ...entry, show_attr: getAttrName(entry.attr), show_val }
}

/** The entries of an attribute string in order. */
export function getatt2(text: string | number | null | undefined, { tarr, sm }: EntryOptions = {}): AttrEntry[] {
  if (!text) return []
  const entries = String(text)
    .split('|')
    .filter(Boolean)
    .map((entry) => {
      const [id = '', value, written = '', mode] = entry.split('#')
      const type = Number.parseInt(written, 10) || 0
      const parsed = { attr: keyOf(id), att_id: Number(id), value: Number(value) || 0, type, per: type % 2 !== 0 }
      return mode === undefined ? parsed : { ...parsed, mode }
    })
  const kept = tarr ? entries.filter(({ type }) => tarr.includes(type)) : entries
  return sm ? kept.map(shown) : kept
}

/** The sums by key (style 1) or by id (style 2); types and modes are dropped. */
export function getatt(text: string | number | null | undefined, style: 1 | 2 = 1): AttrObject {
  const sums: AttrObject = {}
  for (const { attr, att_id, value } of getatt2(text)) add_attr_prop(sums, style === 1 ? attr : String(att_id), value)
  return sums
}

/** Folds a tier list ("@" between the tiers): a later tier replaces the value of the same key and type. */
export function lei_att(tiers: string): AttrEntry[] {
  const list: AttrEntry[] = []
  for (const entry of tiers.split('@').flatMap((tier) => getatt2(tier))) {
    const old = list.find(({ attr, type }) => attr === entry.attr && type === entry.type)
    if (old) old.value = entry.value
    else list.push(entry)
  }
  return list
}

/** Types 0 and 1 count everywhere, 2 and 3 only between players, 4 and 5 only against monsters. */
export function check_att_mode(type: number, mode: battle_mode): boolean {
  if (type < 2 || type > 5) return true
  return check_pvp(mode) === type < 4
}

/** Applies the entries in order: a percentage raises what was summed before it. */
export function addatt(entries: readonly AttrEntry[], sums: AttrObject, { mode }: { mode: battle_mode }): void {
  for (const { attr, value, type, per } of entries) {
    if (!check_att_mode(type, mode)) continue
    const old = sums[attr] ?? 0
    sums[attr] = per ? old * (1 + value / 100) : old + value
  }
}

export function add_attr_prop(sums: AttrObject, key: string, value: unknown): void {
  sums[key] = (sums[key] ?? 0) + (Number(value) || 0)
}

export function arr2prop(list: readonly { attr?: string; att_id?: number; value: number }[]): AttrObject {
  const sums: AttrObject = {}
  for (const { attr, att_id = 0, value } of list) {
    const key = attr ?? keyOf(att_id)
    sums[key] = get_attr_num((sums[key] ?? 0) + value)
  }
  return sums
}

const rekeyed = (sums: AttrObject, key: (old: string) => string): AttrObject =>
  Object.fromEntries(Object.entries(sums).map(([old, value]) => [key(old), value]))

export const attid2attr = (sums: AttrObject): AttrObject => rekeyed(sums, keyOf)
export const attr2attid = (sums: AttrObject): AttrObject => rekeyed(sums, (key) => String(idOf(key) ?? 0))

/** Keys to ids, or ids to keys; what has no counterpart keeps its text. */
function attrobj(sums: AttrObject, toKeys = false): AttrObject {
  return toKeys ? attid2attr(sums) : rekeyed(sums, (key) => String(idOf(key) ?? key))
}

export function attrobj_encode(sums: AttrObject): [id: number | string, value: number][] {
  return Object.entries(sums).map(([key, value]) => [idOf(key) ?? key, value])
}

export function attrobj_decode(from: [number | string, number][] | AttrObject): AttrObject {
  if (!Array.isArray(from)) return attrobj(from, true)
  return Object.fromEntries(from.map(([id, value]) => [keyOf(id), value]))
}

/** The column of a stepped table's levels. */
export const level_key = (row: object | undefined): string => (row && 'lv' in row ? 'lv' : 'level')

/** The attributes at a level of a stepped table: the band's total at its first level, then its growth for each level above. */
export function cal_fd_sx(
  rows: readonly Record<string, unknown>[],
  level: number,
  column = 'att',
  { sxtype = 1, lvkey = 'lv' }: { sxtype?: 1 | 2; lvkey?: string } = {},
): AttrObject {
  const row = rows.findLast((band) => Number(band[lvkey]) <= level)
  const total = row?.[`${column}_sum`] as string | undefined
  const growth = row?.[column] as string | undefined
  if (!row || (!total && !growth)) return {}
  const sums = getatt(total, sxtype)
  const levels = level - Number(row[lvkey])
  if (levels > 0) {
    for (const [key, value] of Object.entries(getatt(growth, sxtype))) add_attr_prop(sums, key, value * levels)
  }
  return fixed_prop(sums, 4)
}

/** A difficulty string's attributes, by key. */
export function getsx(text: string): AttrObject {
  const sums: AttrObject = {}
  for (const entry of text.split('|')) {
    const [key = '', value] = entry.split(/[:#]/)
    if (isAttribute(keyOf(key))) sums[keyOf(key)] = Number(value)
  }
  return sums
}

/** Writes attributes as a difficulty string. */
export function reatt(sums: AttrObject): string {
  const known = attrAll.filter((key) => sums[key] !== undefined)
  return known.map((key) => `${key}:${sums[key]}`).join('|')
}
