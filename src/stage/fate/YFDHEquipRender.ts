/*
 * Turns a row of YFDHSHOP into the ware that SwapRender shows: award, price in fate points, lock
 * text and the request for one.
 */
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import type { Ware } from '#ui/trade/exchange'
import { SwapRender } from '#ui/trade/SwapRender'
import { fate_points } from '../state/fate_offers'
import { stage_lock } from './offers'

export class YFDHEquipRender extends SwapRender<Row<'YFDHSHOP'>> {
  override look({ id, award, price, unlock_stage, act_open_id }: Row<'YFDHSHOP'>): Ware {
    // Awards other than ITEM are single, and just their request carries act_open_id.
    const single = awards.get_cost(award).type !== itemtype.ITEM
    const ask = { t: OZ_NETS.CS_YFDH_EQUIP, id, num: 1, ...(single && { act_open_id }) }
    return { award, cost: fate_points(price), locked: stage_lock(unlock_stage), ask, single }
  }
}
