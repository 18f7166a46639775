/*
 * Describes one purchase of zijin, found by the charge id given as data, in the form that the pack
 * popup shows. Price, name and award all come from the same charge row.
 */
import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import { PackAlert } from '#ui/trade/PackAlert'
import type { ShownPack } from '#ui/trade/PackUI'
import { charge_text } from '#ui/trade/words'
import { charge_row, zijin_for } from '../state/products'

/** An amount of zijin before it is paid. */
export class HeiShiLibaoAlert extends PackAlert<number> {
  static override readonly S_NAME = 'HeiShiLibaoAlert'
  static override readonly oz_support = () => ['api.RECHARGE']

  protected pack(): ShownPack {
    const { adata: id } = this
    const charge = charge_row(id)
    // An unknown id shows a price of 0 and no tag.
    const price = charge?.money ?? 0
    const goods = zijin_for(price)
    const name = `${goods.num}${Tools.get_item_name(goods.type, 0)}`
    const buy = () => {
      // Closes itself before the payment is announced by a notice.
      this.close_self()
      Tools.notice(OZ_NOTICE.CHECK_RECHARGE, id)
    }
    const tag = charge && charge_text(charge)
    const look = { picture: 'thing-chest_png?dye:purple', scene: 'scene-treasury_jpg' }
    return { id, name, ...look, price, tag, award: [goods], buy }
  }
}
