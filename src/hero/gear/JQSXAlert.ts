import { get_jq_add } from '#core/battle/power/sources/worn_gear'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { WornPiece } from '#hero/state/gear/wearing'
import { attr_lines } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'

const EDGE = 280

/** A contraption has gained a talent star. */
export class JQSXAlert extends ResultAlert<{ info: WornPiece }> {
  static override readonly S_NAME = 'JQSXAlert'

  protected result(): Result {
    const { id, level, star, talent_star } = this.adata.info
    return {
      title: Lang.worn_talent_up,
      picture: { source: Tools.get_item_res(itemtype.JQ, id), width: EDGE, height: EDGE },
      stars: Tools.get_xw_star_style({ talent_star }, { num: star }),
      names: [Tools.format(Lang.worn_talent, talent_star - 1), Tools.format(Lang.worn_talent, talent_star)],
      lines: attr_lines(get_jq_add(id, level, talent_star - 1), get_jq_add(id, level, talent_star)),
    }
  }

  /** The power was shown with the step. */
  protected override closed(): void {}
}
