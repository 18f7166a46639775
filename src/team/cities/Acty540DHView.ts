/*
 * Sells materials of the city event in a shop-like popup. The ITEMEXCHANGE rows with the act_id
 * CITIES fill one shelf, and CitySwapRender turns a row into a ware with its cost, its award and
 * the request that makes the exchange.
 */
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Ware } from '#ui/trade/exchange'
import type { Shelf } from '#ui/trade/ShopUI'
import { SwapRender } from '#ui/trade/SwapRender'
import { WaresAlert } from '#ui/trade/WaresAlert'
import { CITIES } from '../state/cities/rules'

class CitySwapRender extends SwapRender<Row<'ITEMEXCHANGE'>> {
  static override readonly S_NAME = 'CitySwapRender'

  override look({ id: ex_id, cost, award }: Row<'ITEMEXCHANGE'>): Ware {
    // The row's own id travels as ex_id, and one request asks for one exchange.
    return { cost, award, ask: { t: OZ_NETS.CS_ITEM_DH, ex_id, num: 1 } }
  }
}

/** Materials and flowers for other materials. */
export class Acty540DHView extends WaresAlert<Row<'ITEMEXCHANGE'>> {
  static override readonly S_NAME = 'Acty540DHView'
  static override readonly oz_support = () => ['api.ITEMEXCHANGE']

  protected readonly title = Lang.sh03
  protected override readonly renderer = CitySwapRender

  protected tabs(): Shelf<Row<'ITEMEXCHANGE'>>[] {
    // Without matching rows the shelf is there but empty.
    return [{ rows: ApiTool.getAPINodes('ITEMEXCHANGE', { act_id: CITIES }) ?? [] }]
  }
}
