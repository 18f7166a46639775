import type { AwardEntry } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './Acty146SelRender.skin.xml'

export interface PrizeOption {
  /** Its place in the list of prizes. */
  place: number
  prize: AwardEntry
  /** What she should know before she chooses it. */
  note?: string | undefined
  /** It cannot be chosen yet: its note tells why. */
  locked?: boolean
  chosen?: boolean
}

export class Acty146SelRender extends row(skin)<PrizeOption> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { prize, note, chosen = false } = this.data
    this.cell.data = { ...prize, chicun: 106 }
    this.cell.selected = chosen
    this.chosen_p.visible = chosen
    this.name_t.text = note ?? Tools.get_item_name(prize.type, prize.id)
    this.name_t.textColor = note ? colors.red : colors.ink
  }
}
