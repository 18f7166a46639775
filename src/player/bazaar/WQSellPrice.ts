/*
 * Takes a price for one weapon and puts it on the market, redrawing the fee as the price changes.
 * Here the fee comes out of the price and isn't added to it, so a price that doesn't exceed its
 * fee would earn her nothing and needs her consent first.
 */
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import type { SpaceWeapon } from '#wardrobe/state/weapon_rules'
import { price_row, weapon_fee } from '../state/trading'
import skin from './WQSellPrice.skin.xml'

/** Offers a weapon of space on the market. */
export class WQSellPrice extends popup(skin)<SpaceWeapon> {
  static override readonly oz_support = () => ['api.CB_PRICE', 'api.SPACEWEAPON']

  override init_view_by_type(): void {
    const { id, weapon_id } = this.adata
    const tip = Tools.format(Lang.wqjy15, Lang.wqjy19)
    this.card.set_data({ weapon: this.adata })
    this.floor_t.text = `${Lang.hs0119}：${amount_text(price_row(itemtype.SW, weapon_id)?.floor_price)}`
    // Shows the fee for a price of 1 until `on_price` reports another.
    this.draw_fee(1)
    this.price_ui.on_price = (price) => this.draw_fee(price)
    this.oz_evter(this.tip_b, 'touchTap', () => Tools.show_tip(this.tip_b, { type: 'text', text: tip, width: 400 }))
    this.oz_evter(this.sell_b, 'touchTap', () =>
      this.price_ui.take((price) => {
        const offer = { t: OZ_NETS.CS_WQJY_CS, id, price }
        // Strictly greater: a price equal to its fee also brings up the question.
        if (price > weapon_fee(price)) Tools.cs_data(offer)
        else Tools.ask_first(Lang.weapon_for_nothing, offer)
      }),
    )
  }

  private draw_fee(price: number): void {
    this.fee_t.text = `${Lang.hs0123}：${amount_text(weapon_fee(price))}`
  }
}
