import type { AwardEntry } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './SuitPieceRender.skin.xml'

/** A piece of clothing with its name; a tap tells more of it. */
export class SuitPieceRender extends row(skin)<AwardEntry> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => this.data && Tools.pop_view('ClothDetailView', { id: this.data.id }))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { type, id } = this.data
    this.piece_p.source = Tools.get_item_res(type, id)
    this.name_t.text = Tools.get_item_name(type, id)
  }
}
