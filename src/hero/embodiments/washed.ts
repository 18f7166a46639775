import type { AttrObject } from '#core/battle/attr/keys'
import { Tools } from '#core/tools/Tools'
import type { Rolled } from '#hero/common/RolledRender'
import { type side, wash_name, wash_ranges, wash_value } from '#hero/state/awakening/embodiment_rules'

/** The attributes of a side as they are shown: the evil one takes from the enemy. */
export const washed = (attributes: AttrObject, of: side): Rolled[] =>
  Object.entries(attributes).map(([key, value]) => {
    const { att_min = 0, att_max = 0 } = wash_ranges(of).find(({ att }) => att === key) ?? {}
    return {
      name: wash_name(key),
      value: wash_value(key, value, of),
      color: Tools.get_color_byrange(value, att_min, att_max),
    }
  })
