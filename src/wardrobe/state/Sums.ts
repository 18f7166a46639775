/*
 * Attribute sums are worked out anew at each call from the clothes that ClothesProxy lists, so
 * nothing here needs refreshing after a change. The space fields are the state that the space sum
 * reads, since the object passes itself as the growth record.
 */
import type { AttrObject } from '#core/battle/attr/keys'
import { add_to } from '#core/battle/power/sources/rules'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { base_sum, type SpaceGrowth, slot_sum, space_sum } from './cloth_sums'
import { TIERS } from './outfit'

/**
 * The ids of all lists in one flat array; it is empty while there are no lists.
 */
const owned = (): number[] =>
  Object.values(retrv('ClothesProxy').all_clothes ?? {}).flatMap((list) => list.map(({ cloth_id }) => cloth_id))

/** What her clothes add to her power, worn or not. */
export class Sums implements SpaceGrowth {
  space_skill_cd: SpaceGrowth['space_skill_cd'] = keyed()
  space_skilljj: SpaceGrowth['space_skilljj'] = keyed()
  space_wing = { qianghua: 0 }
  team_wing = { qianghua: 0 }

  get space_cloth_arr(): SpaceGrowth['space_cloth_arr'] {
    return TIERS[1].slots.flatMap((type) => retrv('ClothesProxy').get_type_cloth(type))
  }

  cal_cloth_attr_by_type({ type }: { type: number }): AttrObject {
    return slot_sum(owned(), type, retrv('ClothesProxy').mask_lv)
  }

  cal_cloth_base(): AttrObject {
    return base_sum(owned(), retrv('ClothesProxy').mask_lv)
  }

  cal_space_attr(): AttrObject {
    return space_sum(this)
  }

  get_allcloth_sxadd(): AttrObject {
    return add_to(this.cal_cloth_base(), this.cal_space_attr())
  }
}
