/*
 * Draws one floor of the trial list with its boss and name. The selected floor gets another
 * background and a tick, and won_t appears where state is 0.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './PickStarSZRender.skin.xml'

export interface Trial {
  ceng: number
  /** 0: behind her. */
  state: number
  boss: number
  is_selected: boolean
}

export class PickStarSZRender extends row(skin)<Trial> {
  override oz_dataChanged(): void {
    // Without data the row keeps its last look.
    if (!this.data) return
    const { ceng, state, boss, is_selected } = this.data
    this.face_p.source = is_selected ? 'row-on_png' : 'row_png'
    this.boss_p.source = Tools.get_mn_res(boss, 'monstx', 0)
    this.name_t.text = Tools.format(Lang.pickstar017, ceng)
    this.tick_p.visible = is_selected
    this.won_t.visible = !state
  }
}
