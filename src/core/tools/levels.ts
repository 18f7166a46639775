import type { AttrObject } from '#core/battle/attr/keys'
import { getatt, level_key } from '#core/battle/attr/strings'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang, text_of } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { type AwardEntry, awards } from './awards'
import { fronts } from './fronts'
import { get_item_num } from './owned'
import { texts } from './texts'
import { get_item_name } from './things'

/**
 * Rows of a stepped level table: a row holds the running total at its first level in `<key>_sum` and in `<key>` what each
 * level above it adds, up to the next row.
 */
type Rows = readonly object[]
type Read = Readonly<Record<string, Cell | undefined>>

const cell = (row: object | undefined, key: string): Cell | undefined => (row as Read | undefined)?.[key]
/** A number, or the count of an award text's first entry. */
const count = (value: Cell | undefined): number => Number.parseFloat(String(value).split('#')[2] ?? String(value)) || 0
const level_of = (row: object | undefined, named?: string): number => Number(cell(row, named ?? level_key(row))) || 0
const entry_of = (list: readonly AwardEntry[], { id, type }: AwardEntry): AwardEntry | undefined =>
  list.find((entry) => entry.id === id && entry.type === type)

/** The last row whose level is not above this one; nothing below the first row. */
function cal_fd_api<T extends object>(rows: readonly T[], level: number, lvkey?: string): T | undefined {
  return rows.findLast((row) => level_of(row, lvkey) <= level)
}

/** The value at a level: the total of its row and the steps above it. */
function cal_fd_val(rows: Rows, level: number, key: string, { lvkey }: { lvkey?: string } = {}): number {
  const row = cal_fd_api(rows, level, lvkey)
  return row ? count(cell(row, `${key}_sum`)) + count(cell(row, key)) * (level - level_of(row, lvkey)) : 0
}

/** All that was paid to reach the level. */
function cal_fd_cost(rows: Rows, level: number, key = 'cost', { lvkey }: { lvkey?: string } = {}): AwardEntry[] {
  const row = cal_fd_api(rows, level, lvkey)
  const list = awards.get_award(cell(row, `${key}_sum`))
  const steps = level - level_of(row, lvkey)
  for (const step of row && steps > 0 ? awards.get_award(cell(row, key)) : []) {
    const known = entry_of(list, step)
    if (known) known.num += step.num * steps
    else list.push({ ...step, num: step.num * steps })
  }
  return list
}

/** The level that a running total of one thing reaches, at most the last row's. */
function cal_fd_max2(rows: Rows, total: number, key = 'exp'): number {
  const row = rows.findLast((band) => count(cell(band, `${key}_sum`)) <= total)
  const step = count(cell(row, key))
  const spare = total - count(cell(row, `${key}_sum`))
  return row ? Math.min(level_of(rows.at(-1)), level_of(row) + (step ? Math.floor(spare / step) : 0)) : 0
}

/** The highest level that the player's stock of one thing pays for. */
function cal_fd_max(rows: Rows, level: number, item: { id: Cell; type?: Cell; key?: string }): number {
  const { id, type = itemtype.ITEM, key = 'cost' } = item
  return cal_fd_max2(rows, cal_fd_val(rows, level, key) + get_item_num(id, type), key)
}

/** How many levels above a row the stock pays for, at most `most`. */
function affordable(row: object, key: string, spent: readonly AwardEntry[], most: number): number {
  const base = awards.get_award(cell(row, `${key}_sum`))
  return awards.get_award(cell(row, key)).reduce((levels, step) => {
    const pool = (entry_of(spent, step)?.num ?? 0) + get_item_num(step.id, step.type)
    const fitting = step.num ? Math.floor((pool - (entry_of(base, step)?.num ?? 0)) / step.num) : levels
    return Math.min(levels, Math.max(0, fitting))
  }, most)
}

/** The highest level that the player's stock of everything pays for; 0 at the top of the table. */
function cal_fd_max3(rows: Rows, level: number, { key = 'cost' }: { key?: string } = {}): number {
  const spent = cal_fd_cost(rows, level, key)
  let best = 0
  for (const [place, row] of rows.entries()) {
    const next = level_of(row)
    if (next <= level) continue
    const need = awards.costc(awards.get_award(cell(row, `${key}_sum`)), spent)
    if (!awards.checkCostHas(need)) {
      const before = rows[place - 1]
      return before ? level_of(before) + affordable(before, key, spent, next - level_of(before) - 1) : level
    }
    best = next
  }
  return best
}

/** The row of a table of lower bounds that the value has reached. */
function get_api<T extends object>(rows: readonly T[], value: number, key = 'level'): T | undefined {
  return rows.findLast((row) => (Number(cell(row, key)) || 0) <= value)
}

/** Attributes of a career at a level, from its first or second column. */
function career(type: Cell, level: number, column: 'add1' | 'add2'): AttrObject {
  const rows = ApiTool.getAPINodes('CMWDLEVEL', { type }) ?? []
  const row = cal_fd_api(rows, level || 1, 'level')
  const steps = Math.max(0, (level || 1) - level_of(row, 'level'))
  const sum = getatt(cell(row, `${column}_sum`))
  const step = getatt(cell(row, column))
  if (!Object.keys(step).length) return sum
  const keys = Object.keys(column === 'add2' && Object.keys(sum).length ? sum : step)
  return Object.fromEntries(keys.map((key) => [key, (sum[key] ?? 0) + steps * (step[key] ?? 0)]))
}

interface NeedTip {
  /** What the tip stands beside. */
  ui: unknown
  need: readonly (AwardEntry & { name?: string })[]
  /** Kind of target: "lv", "star", "jie", "duan". */
  type?: string
  max?: Cell
  /** The target in words of its own. */
  mtxt?: string
}

const NEEDED = 0xff6969
const MISSING = 0x70ce70

/** Tells what is needed up to the target, what is there and what is missing. Silver goes without saying. */
function show_num_need({ ui, need, type = 'lv', max, mtxt }: NeedTip): void {
  const [kind, unit]: readonly string[] = text_of(`numtip02.${type}`) ?? Lang.numtip02.lv
  const things = awards.costhb(need).filter((entry) => entry.type !== itemtype.YINBI)
  const line = (heading: string, number: (entry: AwardEntry, owned: number) => Cell): string =>
    heading +
    things
      .map((entry) => {
        const shown = number(entry, get_item_num(entry.id, entry.type))
        return `${shown}${Lang.ge}${entry.name ?? get_item_name(entry.type, entry.id)}`
      })
      .join(Lang.he)
  const [needed, owned, missing]: readonly string[] = Lang.numtip04
  const lines = [
    texts.format(Lang.numtip01, kind),
    texts.format(Lang.numtip03, mtxt ?? `${max}${unit}`),
    line(needed ?? '', (entry) => `{0${entry.num}0}`),
    line(owned ?? '', (_, has) => has),
    line(missing ?? '', (entry, has) => `{1${Math.max(0, entry.num - has)}1}`),
  ]
  const flow = texts.setKeywordColor2(lines.join('\n'), [NEEDED, MISSING])
  fronts.show_tip(ui, { type: 'text', flow, size: 22, textColor: 0xffffff, width: 563 })
}

interface TableTip {
  ui: unknown
  apis: Rows
  lv: number
  key?: string
  lvkey?: string
}

/** The same from a level to the end of a stepped table; of one item alone when it is named. */
function show_num_need_fd({
  ui,
  apis,
  lv,
  key = 'cost',
  lvkey = 'level',
  item_id,
}: TableTip & { item_id?: Cell }): void {
  const last = apis.at(-1)
  const total = cell(last, `${key}_sum`)
  const need = item_id
    ? [{ type: itemtype.ITEM, id: Number(item_id), num: count(total) - cal_fd_val(apis, lv, key, { lvkey }) }]
    : awards.costc(awards.get_award(total), cal_fd_cost(apis, lv, key, { lvkey }))
  show_num_need({ ui, need, max: cell(last, lvkey) })
}

/** The same in a table whose rows hold running totals. */
function show_num_need_lv(tip: TableTip & { ninfo?: Partial<NeedTip> }): void {
  const { ui, apis, lv, lvkey = 'level', key = 'cost', ninfo } = tip
  const last = apis.at(-1)
  const now = apis.find((row) => Number(cell(row, lvkey)) === lv)
  const need = awards.costc(awards.get_award(cell(last, key)), awards.get_award(cell(now, key)))
  show_num_need({ ui, need, max: cell(last, lvkey), ...ninfo })
}

/** Level tables: values and costs at any level, and how far the player's things reach. */
export const levels = {
  cal_fd_api,
  cal_fd_val,
  cal_fd_cost,
  cal_fd_max,
  cal_fd_max2,
  cal_fd_max3,
  get_api,
  cal_teamrole_attr1: (type: Cell, level = 1): AttrObject => career(type, level, 'add1'),
  cal_teamrole_attr2: (type: Cell, level = 1): AttrObject => career(type, level, 'add2'),
  show_num_need,
  show_num_need_fd,
  show_num_need_lv,
}
