import type { Seat } from '#core/battle/power/sources/seats'
import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './ZhenBaoXQianRender.skin.xml'

export interface SeatCell extends Seat {
  /** What it costs to open the seat. */
  need?: number | false
  /** It takes the next treasure; `preview` shows the one that is chosen for it. */
  next?: boolean
  preview?: boolean | undefined
  tapped?(): void
  take_out?(): void
}

const EDGE = 88

/** A seat of a gem: its treasure, a free place, or a lock. */
export class ZhenBaoXQianRender extends row(skin)<SeatCell> {
  override init_render(): void {
    this.oz_evter(this.zb_g, 'touchTap', () => this.data?.tapped?.())
    this.oz_evter(this.out_b, 'touchTap', () => this.data?.take_out?.())
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { j_id, refine_level, lock, need, next = false, preview, take_out } = this.data
    this.cell.data = {
      chicun: EDGE,
      locked: lock,
      ...(j_id && { type: itemtype.ZHENBAO, id: j_id, advance: refine_level }),
    }
    this.cell.alpha = preview ? 0.5 : 1
    this.need_t.text = need ? `×${need}` : ''
    this.next_p.visible = next
    this.out_b.visible = !!take_out
    this.name_t.text = j_id ? Tools.get_item_name(itemtype.ZHENBAO, j_id) : ''
  }
}
