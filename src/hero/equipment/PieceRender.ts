import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './PieceRender.skin.xml'
import { owned_text, piece_adds } from './wear'

/** A piece of equipment: its name, how many she has, and what it adds. */
export class PieceRender extends row(skin)<{ id: Id }> {
  override oz_dataChanged(): void {
    const { id = 0 } = this.data ?? {}
    this.item.data = { type: itemtype.ITEM, id, chicun: 100, no_tips: true }
    this.name_t.text = Tools.get_item_name(itemtype.ITEM, id)
    this.has_t.text = owned_text(id)
    this.adds_t.text = piece_adds(id).join('  ')
  }
}
