import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import type { Ware } from '#ui/trade/exchange'
import { SwapRender } from '#ui/trade/SwapRender'
import { fate_points } from '../state/fate_offers'
import { stage_lock } from './offers'

export class YFDHEquipRender extends SwapRender<Row<'YFDHSHOP'>> {
  override look({ id, award, price, unlock_stage }: Row<'YFDHSHOP'>): Ware {
    const ask = { t: OZ_NETS.CS_YFDH_EQUIP, id, num: 1 }
    return { award, cost: fate_points(price), locked: stage_lock(unlock_stage), ask }
  }
}
