/*
 * Turns a row of THSHOP into a ware that is paid for in points and asked for by its id.
 */
import { retrv } from '#core/facade/proxies'
import { UNTOLD } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import type { Ware } from '#ui/trade/exchange'
import { WareRender } from '#ui/trade/WareRender'

/** A thing for points; clothes only as long as she has them not. */
export class YQTHDHRender extends WareRender<Row<'THSHOP'>> {
  static override readonly S_NAME = 'YQTHDHRender'

  override look({ id, type, item_id, num, price }: Row<'THSHOP'>): Ware {
    return {
      award: [{ type, id: item_id, num: num ?? 1 }],
      cost: price === undefined ? [UNTOLD] : [{ type: itemtype.JINLAN, id: 0, num: price }],
      ...(type === itemtype.CLOTH && {
        limit: 1,
        bought: Number(!!retrv('ClothesProxy').get_cloth_detail(item_id)),
      }),
      judge: 'server',
      ask: { t: OZ_NETS.CS_YQTH_DH, id },
    }
  }
}
