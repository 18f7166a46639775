import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'

const COLUMNS = ['Description', 'description', 'suit_description', 'text', 'txt', 'dec', 'content']

/** What a thing is for, in words of its table; of money and counters, in words of their own. Parts stand on lines of their own. */
export function describe(type: Cell, id: Cell): string {
  const info = Tools.get_item_info(type, id)
  const words = COLUMNS.map((column) => info?.[column]).find(Boolean)
  return String(words ?? Lang.item_uses?.[type] ?? '').replaceAll('|', '\n')
}
