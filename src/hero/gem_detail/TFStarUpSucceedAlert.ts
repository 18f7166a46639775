/*
 * Builds the result shown after a gem or a keepsake gains a talent star: the picture, the stars,
 * and the names and attributes for the star before and the star now. The data is a union, and a
 * test for the gem or keepsake key picks the branch wherever the two differ. The record must
 * already hold the new talent_star, because only the old one comes separately, as before.
 */
import { AttrTools } from '#core/battle/AttrTools'
import type { AttrObject } from '#core/battle/attr/keys'
import { getatt } from '#core/battle/attr/strings'
import { get_keepsake } from '#core/battle/lookup'
import { get_gem_talent } from '#core/battle/power/sources/gems'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { talent_row } from '#hero/state/awakening/keepsake_rules'
import type { KeepsakeRecord } from '#hero/state/awakening/records'
import type { GemRecord } from '#hero/state/gems/record'
import { attr_lines } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'

const EDGE = 280

type Risen = ({ gem: GemRecord } | { keepsake: KeepsakeRecord }) & { before: number }

/** What a keepsake's talent star adds to its hero, in percent. */
const keepsake_talent = ({ hero_id }: KeepsakeRecord, star: number): AttrObject =>
  getatt(talent_row(hero_id, star)?.self_add)

/** A gem or a keepsake has gained a talent star. */
export class TFStarUpSucceedAlert extends ResultAlert<Risen> {
  static override readonly S_NAME = 'TFStarUpSucceedAlert'

  protected result(): Result {
    const { adata } = this
    const { before } = adata
    const { star, talent_star } = 'gem' in adata ? adata.gem : adata.keepsake
    return {
      title: Lang.worn_talent_up,
      picture: { source: this.picture, width: EDGE, height: EDGE },
      stars: Tools.get_xw_star_style({ talent_star }, { num: star }),
      names: [Tools.format(Lang.worn_talent, before), Tools.format(Lang.worn_talent, talent_star)],
      lines: attr_lines(this.adds(before), this.adds(talent_star), 'gem' in adata ? '' : '%'),
    }
  }

  private get picture(): string {
    const { adata } = this
    if ('gem' in adata) return Tools.get_item_res(itemtype.GEM, adata.gem.equip_gem)
    // Without a row for the keepsake the picture is asked for with item id 0.
    return Tools.get_item_res(itemtype.ITEM, get_keepsake(adata.keepsake.keepsake_id)?.equip ?? 0)
  }

  /**
   * Takes the star as a parameter instead of reading it from the record, so that result() can ask
   * for both sides of the comparison.
   */
  private adds(talent_star: number): AttrObject {
    const { adata } = this
    if ('keepsake' in adata) return keepsake_talent(adata.keepsake, talent_star)
    // The spread makes a copy with the other star put in, so the gem record itself keeps its own.
    return AttrTools.arr2prop(get_gem_talent({ ...adata.gem, talent_star }))
  }

  /** The power was shown with the step. */
  protected override closed(): void {}
}
