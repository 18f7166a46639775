/*
 * Shows an action as one of two buttons, main or plain, with its cost in books below, and runs it
 * on a tap.
 */
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import type { ChildAction } from './actions'
import skin from './ChildActionRender.skin.xml'

/** A button below a child, with the books that it costs. */
export class ChildActionRender extends row(skin)<ChildAction> {
  override init_render(): void {
    // The data is read at the tap, so this one listener serves whatever action the row holds by
    // then.
    this.oz_evter(this, 'touchTap', () => this.data?.run())
  }

  override oz_dataChanged(): void {
    const { main = false, grey = false, books } = this.data ?? {}
    this.main_b.visible = main
    this.main_b.dimmed = grey
    this.plain_b.visible = !main
    this.plain_b.dimmed = grey
    // A cost of 0 hides the group just as a missing one does.
    this.cost_g.visible = !!books
    this.cost_t.text = books
      ? Tools.format(Lang.hzs95, `${Tools.get_item_name(itemtype.ITEM, OZ_ITEM.sswj)}×${books}`)
      : ''
  }
}
