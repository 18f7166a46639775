/*
 * Shows how much she owns of one item, whose id is the row's whole data; a tap opens the ways to
 * get it.
 */
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import skin from './StockRender.skin.xml'

/** From here on only word units leave room for the picture. */
const ROOMY = 1e4

export class StockRender extends row(skin)<number> {
  override init_render(): void {
    // The id is read at the tap, so a row that has been given other data opens the right item.
    this.oz_evter(this, 'touchTap', () => Tools.pop_view('GetWayView', { type: itemtype.ITEM, id: this.data ?? 0 }))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    this.thing_p.source = Tools.get_item_res(itemtype.ITEM, this.data)
    this.count_t.text = amount_text(Tools.get_item_num(this.data), ROOMY)
  }
}
