import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import skin from './RewardRender.skin.xml'

/** ms for half a turn. */
const HALF = 110
/** Characters that two lines hold. */
const LONGEST = 12

/** A thing that turns its face to the player, some ms after the others. */
export class RewardRender extends row(skin)<ItemCellData & { after: number }> {
  private turned: ItemCellData | undefined

  override oz_dataChanged(): void {
    const { data, cell, back_p, name_t } = this
    if (!data || data === this.turned) return
    this.turned = data
    cell.data = data
    name_t.text = Tools.cut_name(Tools.get_item_name(data.type ?? 0, data.id ?? 0), LONGEST, LONGEST - 1)
    this.show()
    if (data.after < 0) return
    cell.scaleX = 0
    back_p.scaleX = 1
    name_t.alpha = 0
    if (data.after < Infinity) this.turn(data.after)
  }

  turn(after: number): void {
    const { cell, back_p, name_t } = this
    if (this.data) this.data.after = -1
    this.oz_tween(name_t)
      .wait(after + HALF)
      .to({ alpha: 1 }, HALF)
    this.oz_tween(back_p).wait(after).to({ scaleX: 0 }, HALF)
    this.oz_tween(cell)
      .wait(after + HALF)
      .to({ scaleX: 1 }, HALF)
  }

  /** Shows its face at once. */
  show(): void {
    for (const part of [this.cell, this.back_p, this.name_t]) this.oz_remove_tween(part)
    this.cell.scaleX = this.name_t.alpha = 1
    this.back_p.scaleX = 0
  }
}
