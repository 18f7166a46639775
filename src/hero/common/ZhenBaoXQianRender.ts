import type { Seat } from '#core/battle/power/sources/seats'
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './ZhenBaoXQianRender.skin.xml'

const EDGE = 88

/** A seat of a gem: its treasure, a free place, or a lock. */
export class ZhenBaoXQianRender extends row(skin)<Seat> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { j_id, refine_level, lock } = this.data
    this.cell.data = {
      chicun: EDGE,
      locked: lock,
      ...(j_id && { type: itemtype.ZHENBAO, id: j_id, advance: refine_level }),
    }
    this.name_t.text = j_id ? Tools.get_item_name(itemtype.ZHENBAO, j_id) : ''
  }
}
