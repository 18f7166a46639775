/*
 * Lets her pick a count and pays for it with another item. The price per piece comes from the
 * table row of the item bought, and preview and sending share one cost function, so the sum shown
 * is the sum checked. The limit offered does not look at her stock; that is tested when she sends.
 */
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import { CountAlert, type CountOutcome, type CountQuestion } from '../common/CountAlert'

interface Exchange {
  cost_item: Cell
  item: Cell
  type: Cell
  max_n?: number
  /** In place of the usual request. It gets the count as `num_or_id`. */
  request?: Request
}

/** Buys a number of an item with another one, at a fixed price. */
export class EquipExchangeAlert extends CountAlert<Exchange> {
  static override readonly S_NAME = 'EquipExchangeAlert'

  /**
   * At a price of 20, a count of 3 costs 60. A missing row or price counts as 0.
   */
  private cost(count: number) {
    const { cost_item, item } = this.adata
    return { type: itemtype.ITEM, id: Number(cost_item), num: count * (ApiTool.getItem(item)?.Buyprice2 ?? 0) }
  }

  protected question(): CountQuestion {
    const { item: id, max_n = Infinity } = this.adata
    // Without max_n the general limit alone holds; otherwise the smaller of the two.
    const most = Math.min(max_n, OZ_COMMON.BUY_N_MAX)
    return {
      title: Lang.equip_exchange,
      button: Lang.count_deeds.exchange,
      thing: { type: itemtype.ITEM, id },
      most,
      none: Lang.p0017,
    }
  }

  protected outcome(count: number): CountOutcome {
    return { caption: Lang.xiaohao, sums: [this.cost(count)] }
  }

  protected send(num_or_id: number): void {
    const { item, type } = this.adata
    const { id, num } = this.cost(num_or_id)
    // Returns before closing, so she can choose a smaller count after the message.
    if (num > Tools.get_item_num(id)) {
      Tools.pop_view('AlertView', { param: Tools.get_item_name(itemtype.ITEM, id) + Lang.equip_exchange01, btn_n: 1 })
      return
    }
    const request: Request = this.adata.request ?? { t: OZ_NETS.CS_DUIHUAN_ZBDHQ, type, item_id: item, num_or_id }
    // The count is written last and so replaces a num_or_id that the given request may carry.
    Tools.cs_data({ ...request, num_or_id })
    this.close_self()
  }
}
