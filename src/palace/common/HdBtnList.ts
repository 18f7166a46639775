/*
 * Shows a set of action buttons and passes a tapped one to the callback, or sends it out as a
 * notice when no callback was given.
 */
import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { widget } from '#ui/base/view'
import skin from './HdBtnList.skin.xml'
import { type HdBtnItem, HdBtnRender } from './HdBtnRender'

const IN_A_ROW = 4

/** What can be done with somebody: one row of buttons, or rows of three. */
export class HdBtnList extends widget(skin) {
  private callback: ((button: HdBtnItem) => void) | undefined

  override pre_init(): void {
    this.list.renderer = HdBtnRender
    this.oz_evter(this.list, 'itemTap', this.btn_click)
  }

  /**
   * Leaving out `callback` keeps the one from the call before.
   */
  set_data(buttons: readonly HdBtnItem[], callback = this.callback): void {
    this.callback = callback
    this.when_ready(() => {
      // Four buttons stand in one row, five in rows of three and two. An empty list still gets one
      // column, never zero.
      Object.assign(this.list.layout ?? {}, { columns: buttons.length > IN_A_ROW ? 3 : Math.max(1, buttons.length) })
      this.list.data = buttons
    })
  }

  private btn_click({ item }: ListEvent<HdBtnItem>): void {
    if (item && this.callback) this.callback(item)
    else Tools.notice(OZ_NOTICE.HUDONG_CLICK, item)
  }
}
