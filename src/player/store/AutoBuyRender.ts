/*
 * Draws one good with its cell, name and mark, and turns a tap on the row into either the reason
 * why it is locked or an AUTO_BUY notice. The mark is not kept here but read from the record of
 * the shop's kind at each draw.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { row } from '#ui/base/view'
import type { Good } from '../state/shops'
import skin from './AutoBuyRender.skin.xml'

interface AutoBuyRow {
  /** The shop's kind. */
  type: number
  api: Good
  /** Why it cannot be marked. */
  str?: string | undefined
}

/** Goods with their auto-buy mark. */
export class AutoBuyRender extends row(skin)<AutoBuyRow> {
  override init_render(): void {
    // A tap on the cell is stopped here, or it would go on to the row and change the mark as well.
    this.oz_evter(this.cell, 'touchTap', (event: TouchEvent) => event.stop())
    this.oz_evter(this, 'touchTap', this.onoff_click)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { type, api, str } = this.data
    this.cell.data = { type: api.type, id: api.item_id, num: api.num, chicun: 84, locked: !!str }
    this.name_t.text = Tools.get_item_name(api.type, api.item_id)
    this.on_p.visible = retrv('ShopProxy').get_auto_buy_proxy(type).items.includes(api.id)
  }

  private onoff_click(): void {
    if (this.data?.str) Tools.float(this.data.str)
    else Tools.notice(OZ_NOTICE.AUTO_BUY, this.data)
    // Drawing again at once shows the new mark only because the notice's handlers have changed the
    // record by the time it returns.
    this.oz_dataChanged()
  }
}
