import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './ZBSuitRender.skin.xml'

export interface SuitCard {
  name: string
  /** The piece that stands for it. */
  piece: number
  has: number
  need: number
  shown: boolean
}

/** A suit, and how much of it she has. */
export class ZBSuitRender extends row(skin)<SuitCard> {
  override oz_dataChanged(): void {
    const { name = '', piece = 0, has = 0, need = 0, shown = false } = this.data ?? {}
    this.piece_p.source = Tools.get_item_res(itemtype.CLOTH, piece)
    this.name_t.text = name
    this.count_t.text = `${has}/${need}`
    this.ring_p.visible = shown
  }
}
