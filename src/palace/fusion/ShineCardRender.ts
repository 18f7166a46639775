import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './ShineCardRender.skin.xml'

interface ShineCard {
  type: number
  id: number
  /** The line below its name, and whether she has too few. */
  count: string
  short?: boolean
}

/** An item of a fusion. Where she has too few, a tap tells where to get more. */
export class ShineCardRender extends row(skin)<ShineCard> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => {
      const { type = 0, id = 0, short = false } = this.data ?? {}
      if (short) Tools.pop_view('GetWayView', { type, id })
    })
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { type, id, count, short = false } = this.data
    this.cell.data = { type, id, chicun: 120, no_tips: Number(short) }
    this.name_t.text = Tools.get_item_name(type, id)
    this.count_t.text = count
    this.sx_p.visible = short
    oz_grayfy(this.cell, !short)
  }

  /** It flares up. */
  play_mix_ani(): void {
    this.oz_remove_tween(this.cell)
    this.oz_tween(this.cell).to({ alpha: 0.2 }, 150).to({ alpha: 1 }, 350)
  }
}
