import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { max_price } from '../state/trading'
import skin from './PriceFieldUI.skin.xml'

/** What she asks for something on the market: a whole number of zijin. */
export class PriceFieldUI extends widget(skin) {
  /** Called when she leaves the field, which then holds a price. */
  on_price: ((price: number) => void) | undefined

  override pre_init(): void {
    this.coin_p.source = Tools.get_item_res(itemtype.ZIJIN, 0)
    this.oz_evter(this.price_et, 'focusOut', () => {
      const price = Math.min(max_price, Number(this.price_et.text) || 1)
      this.price_et.text = price
      this.on_price?.(price)
    })
  }

  /** Runs with the price, or tells her that there is none yet. She may tap while she is still typing. */
  take(run: (price: number) => void): void {
    const price = Math.min(max_price, Number(this.price_et.text))
    if (price) run(price)
    else Tools.float(Lang.mb0015)
  }
}
