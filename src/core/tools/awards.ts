import { retrv } from '#core/facade/proxies'
import { oz_log } from '#core/log'
import { itemtype } from '#core/names/items'
import type { Cell } from '#core/tables/rows/cells'
import { get_item_num } from './owned'

/** One thing given or paid. Callers may add what its cell shows. */
export interface AwardEntry {
  type: number
  id: number
  num: number
  /** Weight of a draw. */
  rate?: number
  /** How a gem comes. */
  refine_level?: number
  wing_level?: number
  talent_star?: number
  star?: number
  level?: number
}

/** Entries as replies and callers write them. */
type Spent = { id?: Cell; item_id?: Cell; num?: Cell; shuliang?: Cell; type?: Cell }
/** A cost: one entry or text such as "4#901#3|2#0#50", or a list of them. */
export type Paid = string | Spent | readonly (string | Spent)[]

const ENTRY_FIELDS = ['id', 'item_id', 'type'] as const
const GEM_FIELDS = ['refine_level', 'wing_level', 'talent_star', 'star', 'level'] as const
const IN_BAG: readonly number[] = [itemtype.ITEM, itemtype.YUTU]
const CURRENCIES: readonly number[] = [
  itemtype.YINBI,
  itemtype.YBAO,
  itemtype.TILI,
  itemtype.ZIJIN,
  itemtype.XGB,
  itemtype.JIAZU,
]

/** A count; whatever is none is 0. */
const amount = (value: unknown): number => (Number.isFinite(Number(value)) ? Math.max(0, Number(value)) : 0)
const same =
  (a: { type: number; id: number }) =>
  (b: { type: number; id: number }): boolean =>
    a.type === b.type && a.id === b.id

/** Some rows write "4|901|3#2|0|50", also in tables whose other rows write "4#901#3|2#0#50". */
const TURNED = /^\d+\|/

/** An entry without a readable kind and id shows nothing; one without a count is a single thing. */
function parse(text: string, field: string): AwardEntry | undefined {
  const [type = Number.NaN, id = Number.NaN, num = 1, ...more] = text.split(field).map(Number)
  if (!Number.isInteger(type) || !Number.isInteger(id) || !text) {
    if (text) oz_log(`"${text}" is no award`, 'error')
    return undefined
  }
  const entry: AwardEntry = { type, id, num: amount(num) }
  if (type !== itemtype.GEM && more.length) entry.rate = amount(more[0])
  else
    for (const [place, name] of GEM_FIELDS.entries()) if (more[place] !== undefined) entry[name] = amount(more[place])
  return entry
}

/** Lists of things given and paid. */
export const awards = {
  /** The entries of an award text. Tables with other separators are read by naming them. */
  get_award(text: Cell | null | undefined, list = '|', field = '#'): AwardEntry[] {
    const written = String(text || '')
    const [between, within] = TURNED.test(written) ? ['#', '|'] : [list, field]
    return written.split(between).flatMap((entry) => parse(entry.trim(), within) ?? [])
  },
  /** Its first entry, mostly a price. */
  get_cost: (text: Cell | null | undefined, list?: string, field?: string): AwardEntry =>
    awards.get_award(text, list, field)[0] ?? { type: itemtype.ITEM, id: 0, num: 0 },

  /** A new list in which equal things are counted together. */
  costhb<T extends { type: number; id: number }>(
    list: readonly T[],
    { numkey = 'num' }: { numkey?: string } = {},
  ): T[] {
    const merged: T[] = []
    for (const entry of list as readonly (T & Record<string, unknown>)[]) {
      const known = merged.find(same(entry)) as (T & Record<string, unknown>) | undefined
      if (known) Object.assign(known, { [numkey]: amount(known[numkey]) + amount(entry[numkey]) })
      else merged.push({ ...entry })
    }
    return merged
  },
  /** Takes the second list from the first, in place; nothing falls below 0, and what is paid in full stays with 0. */
  costc<T extends AwardEntry>(list: T[], less: readonly AwardEntry[]): T[] {
    for (const entry of less) {
      const known = list.find(same(entry))
      if (known) known.num = Math.max(0, known.num - entry.num)
    }
    return list
  },
  /** Does the player own all of it? */
  checkCostHas: (list: readonly AwardEntry[]): boolean =>
    list.every(({ id, type, num }) => get_item_num(id, type) >= num),

  /** What a reply or a table says that something has cost, as entries. Items may also be counted by their ids. */
  arr2cost: (cost: Paid | undefined): AwardEntry[] =>
    [cost ?? []].flat().flatMap((entry) => {
      if (typeof entry === 'string') return awards.get_award(entry)
      if (!ENTRY_FIELDS.some((field) => field in entry))
        return Object.entries(entry).map(([item, count]) => ({
          type: itemtype.ITEM,
          id: Number(item),
          num: amount(count),
        }))
      const { type = itemtype.ITEM, id, item_id, num, shuliang } = entry
      return { type: Number(type), id: Number(id ?? item_id ?? 0), num: amount(num ?? shuliang) }
    }),
  /**
   * Lowers the counts on this device by what the server has taken. Gems and the like leave by replies of their own.
   * Where a reply tells what is left of an item in place of its cost, use `set_item_num`.
   */
  check_xh(cost: Paid | undefined): void {
    const spent = awards.arr2cost(cost)
    const items = spent.filter(({ type, id, num }) => IN_BAG.includes(type) && id && num)
    if (items.length) retrv('PackProxy').change_item(items.map(({ id, num }) => ({ item_id: id, num })))
    for (const { type, num } of spent)
      if (CURRENCIES.includes(type) && num) retrv('DataProxy').change_currency(type, -num)
  },
  set_item_num: (id: Cell, num: number): void => retrv('PackProxy').set_item_num(id, num),

  /** A tier's awards, or nothing when the tier before gives the same. */
  check_award: (text: Cell, before?: Cell): string => (String(text) === String(before) ? '' : String(text)),
}
