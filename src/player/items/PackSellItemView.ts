/*
 * Fills in three hooks of CountAlert for a sale: the question offers up to `has`, the outcome
 * shows the silver for the count, and the count then goes out as `num` with the item's id.
 */
import { silver } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import { CountAlert, type CountOutcome, type CountQuestion } from '../common/CountAlert'

/** Sells a number of an item for silver. */
export class PackSellItemView extends CountAlert<{ item_id: Cell; has: number; style?: 'sell' }> {
  static override readonly S_NAME = 'PackSellItemView'

  protected question(): CountQuestion {
    const { item_id: id, has } = this.adata
    return { title: Lang.p0081, button: Lang.packetage_txt[2], thing: { type: itemtype.ITEM, id }, most: has }
  }

  /**
   * The sum is count times Sellprice: 3 pieces at 50 show 150. An item without a row or a price
   * shows 0.
   */
  protected outcome(count: number): CountOutcome {
    return { caption: Lang.pack_gain, sums: [silver(count * (ApiTool.getItem(this.adata.item_id)?.Sellprice ?? 0))] }
  }

  protected send(num: number): void {
    Tools.cs_data({ t: OZ_NETS.CS_PACK_SELL_ITEM, item_id: this.adata.item_id, num })
  }
}
