/*
 * Turns the attributes of a seat into name, value and colour for display, the colour telling where
 * each value lies within its seat's range.
 */
import { attrshow, getAttrName } from '#core/battle/attr/display'
import type { AttrObject } from '#core/battle/attr/keys'
import { Tools } from '#core/tools/Tools'
import type { Rolled } from '#hero/common/RolledRender'
import { seat_ranges } from '#hero/state/awakening/keepsake_rules'

/** The attributes of a seat as they are shown. */
export const rolled = (attributes: AttrObject, hero: number, seat: number): Rolled[] =>
  Object.entries(attributes).map(([key, value]) => {
    // A key without a range falls back to 0 and 0, so it is still listed.
    const { least = 0, most = 0 } = seat_ranges(hero, seat).find((range) => range.key === key) ?? {}
    return {
      name: getAttrName(key),
      value: attrshow(key, value),
      color: Tools.get_color_byrange(value, least, most),
    }
  })
