import { itemtype } from '#core/names/items'
import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import { PackAlert } from '#ui/trade/PackAlert'
import type { ShownPack } from '#ui/trade/PackUI'
import { charge_row, goods_of } from '../state/products'

/** An amount of zijin before it is paid. */
export class HeiShiLibaoAlert extends PackAlert<number> {
  static override readonly S_NAME = 'HeiShiLibaoAlert'
  static override readonly oz_support = () => ['api.RECHARGE']

  protected pack(): ShownPack {
    const { adata: id } = this
    const charge = charge_row(id)
    const name = `${charge?.heishi ?? 0}${Tools.get_item_name(itemtype.ZIJIN, 0)}`
    const terms = { price: charge?.money ?? 0, award: charge ? goods_of(charge) : [] }
    const buy = () => {
      this.close_self()
      Tools.notice(OZ_NOTICE.CHECK_RECHARGE, id)
    }
    return { id, name, picture: 'thing-chest_png?dye:purple', scene: 'scene-treasury_jpg', ...terms, buy }
  }
}
