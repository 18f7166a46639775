import { AttrTools } from '#core/battle/AttrTools'
import { get_gem_talent } from '#core/battle/power/sources/gems'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { GemRecord } from '#hero/state/gems/record'
import { attr_lines } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'

const EDGE = 280

/** A gem has gained a talent star. */
export class TFStarUpSucceedAlert extends ResultAlert<{ gem: GemRecord; before: number }> {
  static override readonly S_NAME = 'TFStarUpSucceedAlert'

  protected result(): Result {
    const { gem, before } = this.adata
    const { equip_gem, star, talent_star } = gem
    const adds = (at: number) => AttrTools.arr2prop(get_gem_talent({ ...gem, talent_star: at }))
    return {
      title: Lang.worn_talent_up,
      picture: { source: Tools.get_item_res(itemtype.GEM, equip_gem), width: EDGE, height: EDGE },
      stars: Tools.get_xw_star_style({ talent_star }, { num: star }),
      names: [Tools.format(Lang.worn_talent, before), Tools.format(Lang.worn_talent, talent_star)],
      lines: attr_lines(adds(before), adds(talent_star)),
    }
  }

  /** The power was shown with the step. */
  protected override closed(): void {}
}
