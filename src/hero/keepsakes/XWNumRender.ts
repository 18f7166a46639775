/*
 * Draws one cell of a keepsake list: the item, its number and its stars. The item cell gets a copy
 * of the data with its own stars and number switched off, because this row draws both itself.
 */
import { OZ_COMMON } from '#core/names/common'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import skin from './XWNumRender.skin.xml'

export interface KeepsakeCell extends ItemCellData {
  hero_id: number
  /** Its talent stars. */
  t_star: number
  chosen: boolean
}

const EDGE = 92

/** A keepsake and its stars. */
export class XWNumRender extends row(skin)<KeepsakeCell> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { star = 0, t_star, num, chosen } = this.data
    this.item.data = { ...this.data, chicun: EDGE, no_star: true, no_num: true }
    this.item.selected = chosen
    // A missing number, zero or text that is no number leaves this empty; 3 gives "x3".
    this.num_t.text = Number(num) ? `x${num}` : ''
    this.stars.visible = star > 0
    this.stars.init_multiui(Tools.get_xw_star_style({ t_star }, { num: star, total: OZ_COMMON.XW_STAR_MAX }))
  }
}
