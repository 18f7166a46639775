/*
 * Draws one item of a room: its picture, how many she owns, and a mark when it is in use.
 */
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { count_text } from '#ui/cells/amounts'
import skin from './RoomItemRender.skin.xml'

export interface RoomItem {
  id: number
  /** 1 for the next battle, more for all that follow. */
  use: number
}

export class RoomItemRender extends row(skin)<RoomItem> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, use } = this.data
    const owned = Tools.get_item_num(id)
    this.item_p.source = Tools.get_item_res(itemtype.ITEM, id)
    this.count_t.text = count_text(owned)
    // Both 1 and larger values show the mark; 0 hides it.
    this.used_p.visible = use > 0
  }
}
