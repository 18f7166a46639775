import { AttrTools } from '#core/battle/AttrTools'
import type { AttrObject } from '#core/battle/attr/keys'
import { entries } from '#core/battle/power/sources/rules'
import type { Cell } from '#core/tables/rows/cells'

/** The attributes of a text in one line, each once; a share has its percent sign. */
export function attr_text(text: Cell): string {
  const sums = new Map<string, number>()
  for (const { attr, value, per } of entries(text)) {
    const unit = `${attr}|${per ? '%' : ''}`
    sums.set(unit, (sums.get(unit) ?? 0) + value)
  }
  return [...sums]
    .map(([key, value]) => {
      const [attr = '', unit = ''] = key.split('|')
      return AttrTools.attr_gain(attr, value, unit)
    })
    .join('  ')
}

export const sums_text = (sums: AttrObject): string => AttrTools.attr_gains(sums).join('  ')
