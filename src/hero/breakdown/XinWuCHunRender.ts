import { itemtype } from '#core/names/items'
import type { Piece } from '#hero/state/awakening/breakdown_choice'
import { row } from '#ui/base/view'
import skin from './XinWuCHunRender.skin.xml'

export interface Material extends Piece {
  name: string
}

/** A thing that can be broken down: how many are chosen of how many she has, and if she likes its name. */
export class XinWuCHunRender extends row(skin)<Material & { use: number; show_name: boolean }> {
  override oz_dataChanged(): void {
    const { id = 0, num = 0, use = 0, name = '', show_name } = this.data ?? {}
    const namedi_flow = [{ text: `${use} / ${num}` }]
    this.item.data = { type: itemtype.ITEM, id, namedi_flow, no_num: true, no_tips: true, di_size: 22, top: 128 }
    this.name_t.text = show_name ? name : ''
  }
}
