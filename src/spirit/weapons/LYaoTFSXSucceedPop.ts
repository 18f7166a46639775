/*
 * Shows the result of a talent star gained: picture, stars, and the attributes before and after.
 * It is given just the weapon's id and reads the record from the proxy, so it has to open after
 * the proxy holds the new star.
 */
import { get_yq_add2 } from '#core/battle/power/sources/gear'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { attr_lines } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'

const EDGE = 280

/** The weapon of a spirit has gained a talent star. */
export class LYaoTFSXSucceedPop extends ResultAlert<{ id: Id; type: 'talentsx' }> {
  static override readonly S_NAME = 'LYaoTFSXSucceedPop'

  protected result(): Result {
    const weapon = retrv('LingYaoProxy').yq_infos[this.adata.id]
    // Without a record there is nothing to compare, and the title stands alone.
    if (!weapon) return { title: Lang.worn_talent_up, lines: [] }
    const { id, star, talent_star } = weapon
    // The record already holds the new star, so the old state is a copy with one less: at
    // talent_star 1 the names and lines go from 0 to 1.
    return {
      title: Lang.worn_talent_up,
      picture: { source: Tools.get_item_res(itemtype.YAOQI, id), width: EDGE, height: EDGE },
      stars: Tools.get_xw_star_style({ talent_star }, { num: star }),
      names: [Tools.format(Lang.worn_talent, talent_star - 1), Tools.format(Lang.worn_talent, talent_star)],
      lines: attr_lines(get_yq_add2({ ...weapon, talent_star: talent_star - 1 }), get_yq_add2(weapon)),
    }
  }
}
