/*
 * Adapts the bag screen so that its explanation lists the odds of the gift box sold in the act.
 * The box leads to its rows in `ITEMAWARDS`, and these become lines with a thing and its odds.
 */
import { gift_box_of } from '#activity/common/packs'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { odds_text } from '#core/tools/odds'
import { Tools } from '#core/tools/Tools'
import { ZXSYPackageScreen } from '#player/common/ZXSYPackageScreen'

/** The bag of an activity of the blood lines. */
export class Acty139PackageScreen extends ZXSYPackageScreen {
  static override readonly S_NAME = 'Acty139PackageScreen'
  static override readonly oz_support = () => [...ZXSYPackageScreen.oz_support(), 'api.ACTY146_LIBAO']

  /** What its gift box may hold, where it sells one. */
  protected override explain(): void {
    // A bag opened without an act asks with 0.
    const box = gift_box_of(this.adata.act_id ?? 0)
    const things = ApiTool.getAPINodes('ITEMAWARDS', { item: box }) ?? []
    // The seeds of all rows form the pool against which each single seed is weighed, so the pool
    // must be complete before any line is made.
    const pool = things.map(({ seed: rate }) => ({ rate }))
    const rows = things.map(({ a_type: type, a_id: id, num, seed: rate }) => ({
      thing: { type, id, num },
      text: odds_text([{ rate }], pool),
    }))
    const title = Tools.format(Lang.actyblood08, Tools.get_item_name(itemtype.ITEM, box))
    // No box or no rows for it means no odds to tell, and the usual explanation is shown.
    if (rows.length)
      Tools.pop_view('GeneralExplainAlert', {
        textFlow: [
          { type2: 'title', text: title },
          { type2: 'odds', rows },
        ],
      })
    else super.explain()
  }
}
