/*
 * Fills a row with a skin's picture, names, note, discount and price, and opens one of two views
 * on a tap. Both listeners are set once and look up the row's current sale when they fire, so a
 * row without data does nothing.
 */
import { in_stock } from '#core/growth/cost'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { row } from '#ui/base/view'
import { type SkinSale, skin_price } from '../state/skin_sales'
import { discount_of, note_of } from './offer'
import skin from './XZShopRender.skin.xml'

/** A skin on sale. Its price leads to the purchase, the rest to a closer look. */
export class XZShopRender extends row(skin)<SkinSale> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => this.data && Tools.pop_view('XZShopYLAlert', this.data))
    this.oz_evter(this.buy_b, 'touchTap', (event: TouchEvent) => {
      // Without this the tap would also reach the row's own listener and open the closer look as
      // well.
      event.stop()
      if (this.data) Tools.pop_view('XZShopBuyAlert', this.data)
    })
  }

  override oz_dataChanged(): void {
    const sale = this.data
    if (!sale) return
    // The part before the dot is the skin and the part after it the hero; without a dot the hero's
    // line stays empty.
    const [name = '', hero = ''] = sale.skin_name.split('·')
    const price = skin_price(sale, Tools.s_time)
    this.figure_p.source = sale.source
    this.name_t.text = name
    this.hero_t.text = hero
    this.note_t.text = note_of(sale)
    this.flag.set_data(discount_of(sale))
    this.buy_b.set_price(price, in_stock(price) <= price.num)
  }
}
