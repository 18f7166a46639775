/** How the outcome of a refining is written. */

import { AttrTools } from '#core/battle/AttrTools'
import { keyOf } from '#core/battle/attr/keys'
import { get_zn_main_attr_val } from '#core/battle/power/sources/attendants'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import type { TextRun } from '#engine/text/look'
import type { Person } from '../state/records'

/**
 * The value is a fraction: 0.125 is written as `+12.5%`, with at most two decimals and no trailing
 * zeros. `XMXLJieGuoAlert` cuts this text at its `+`, so that sign has to stay. Without an
 * attribute, 1 is used.
 */
export const main_text = (who: Person): string =>
  `${AttrTools.getAttrByID(who.mainAttribute || 1)}+${Number((100 * get_zn_main_attr_val(who)).toFixed(2))}%`

export function side_text({ side_attribute }: Pick<Person, 'side_attribute'>): TextRun[] {
  // `12_30_2` gives id 12, value 30 and grade 2. Missing parts count as 0, and id 0 means that
  // nothing has been refined yet.
  const [id = 0, value = 0, grade = 0] = side_attribute.split('_').map(Number)
  if (!id) return [{ text: Lang.refined_none }]
  return [
    {
      text: AttrTools.attr_gain(keyOf(id), value),
      style: { textColor: retrv('HeroProxy').get_xm_attr_color(grade) },
    },
  ]
}
