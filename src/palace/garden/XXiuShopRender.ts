/*
 * Translates a row of the flower shop's table into the award, cost and lack text that a ware is
 * drawn from.
 */
import { itemtype } from '#core/names/items'
import type { Row } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import type { Ware } from '#ui/trade/exchange'
import { WareRender } from '#ui/trade/WareRender'
import { lack_text } from '../state/garden'

/** Something that the flower shop sells. */
export class XXiuShopRender extends WareRender<Row<'FLOWERSHOP'>> {
  override look(row: Row<'FLOWERSHOP'>): Ware {
    const { type, equip_id: id, get_num: num, cost, cost_num } = row
    return {
      award: [{ type, id, num }],
      cost: [{ type: itemtype.ITEM, id: cost, num: cost_num }],
      lack: lack_text(cost),
      // Buying opens the popup that asks how many; no request is sent from here.
      ask: () => Tools.pop_view('YHYBuyAlertView', { param: offer_of(row) }),
    }
  }
}

/**
 * These keys are what `YHYBuyAlertView` reads from `wished.param`, so both must change together.
 */
const offer_of = ({ id, type, equip_id: item, get_num: item_n, cost: ccy_id, cost_num: price }: Row<'FLOWERSHOP'>) => ({
  id,
  type,
  item,
  item_n,
  price,
  ccy_id,
  ccy_type: itemtype.ITEM,
})
