import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ItemPackAlert } from './ItemPackAlert'

/** Tickets of the silver draw, so many packs a day. */
export class XXiuXhjzLibaoAlert extends ItemPackAlert {
  static override readonly S_NAME = 'XXiuXhjzLibaoAlert'

  protected readonly item = OZ_ITEM.xhjzlbao

  protected terms({ silver }: { silver: number }) {
    return {
      price: silver,
      currency: itemtype.YINBI,
      limit_kind: 'day' as const,
      sold_out: Lang.p0186,
      limit: Tools.get_vip_limit('junzi_libao_limit'),
      bought: retrv('XXiuProxy').junzi_buy_num,
      locked: Tools.get_item_num(0, itemtype.YINBI) < silver && Lang.hsHcTips[4],
    }
  }
}
