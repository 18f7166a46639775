import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Ware } from '#ui/trade/exchange'
import { WareRender } from '#ui/trade/WareRender'

/** A thing for points; clothes only as long as she has them not. */
export class YQTHDHRender extends WareRender<Row<'THSHOP'>> {
  static override readonly S_NAME = 'YQTHDHRender'

  override look({ id, type, item_id, num, price }: Row<'THSHOP'>): Ware {
    const owned = retrv('Acty2Proxy').tuhao_cloth.split(',').includes(String(item_id))
    return {
      award: `${type}#${item_id}#${num}`,
      cost: `${itemtype.JINLAN}#0#${price}`,
      lack: Lang.tuhao006,
      ...(type === itemtype.CLOTH && { limit: 1, bought: Number(owned) }),
      ask: { t: OZ_NETS.CS_YQTH_DH, id },
    }
  }
}
