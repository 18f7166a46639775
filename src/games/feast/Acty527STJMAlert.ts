import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { popup } from '#ui/base/view'
import skin from './Acty527STJMAlert.skin.xml'

interface Param {
  /** The mask that each fight uses up. */
  item_id: number
  /** Above 0: she wears one already. */
  chose: number
}

/** Does she wear a mask when she fights for other people's ingredients? */
export class Acty527STJMAlert extends popup(skin)<Param> {
  /** She is choosing. */
  readonly by_name = true

  override init_view_by_type(): void {
    const { item_id, chose } = this.adata
    this.mask_ui.set_data([{ type: itemtype.ITEM, id: item_id, num: Tools.get_item_num(item_id) }])
    this.name_t.text = Tools.get_item_name(itemtype.ITEM, item_id)
    this.mask_b.selected = chose > 0
  }

  override btn_click(event: TouchEvent): void {
    const ann_open = Number(this.mask_b.selected)
    this.close_self()
    if (event.currentTarget === this.ok_b)
      Tools.cs_data({ t: OZ_NETS.CS_ZXSY_SETANON, act_id: retrv('ActyZXSYProxy').act_id, ann_open })
  }
}
