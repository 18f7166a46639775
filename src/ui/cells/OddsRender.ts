/*
 * Shows a thing's small icon, its name with any amount, and the text of its chance.
 */
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { amount_text } from './amounts'
import type { ItemCellData } from './ItemCellData'
import skin from './OddsRender.skin.xml'

const EDGE = 60

export interface Odds {
  thing: ItemCellData
  /** Its chance in words, or why there is none. */
  text: string
}

export class OddsRender extends row(skin)<Odds> {
  override oz_dataChanged(): void {
    const { thing = {}, text = '' } = this.data ?? {}
    const { type = 0, id = 0, num = 1 } = thing
    const name = Tools.get_item_name(type, id)
    // The fixed size and hidden count follow the spread, so they win over the record's own, and
    // the record stays unchanged.
    this.cell.data = { ...thing, chicun: EDGE, no_num: true }
    this.name_t.text = Number(num) > 1 ? `${name}×${amount_text(num)}` : name
    this.odds_t.text = text
  }
}
