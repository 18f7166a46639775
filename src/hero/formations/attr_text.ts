import { AttrTools } from '#core/battle/AttrTools'
import type { AttrObject } from '#core/battle/attr/keys'
import { entries } from '#core/battle/power/sources/rules'
import type { Cell } from '#core/tables/rows/cells'

/** The attributes of a text in one line; a share has its percent sign. */
export const attr_text = (text: Cell): string =>
  entries(text)
    .map(({ attr, value, per }) => `${AttrTools.getAttrName(attr)}+${value}${per ? '%' : ''}`)
    .join('  ')

export const sums_text = (sums: AttrObject): string =>
  Object.entries(sums)
    .map(([key, value]) => `${AttrTools.getAttrName(key)}+${AttrTools.attrshow(key, value)}`)
    .join('  ')
