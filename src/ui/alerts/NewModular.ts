import type { Point } from '#engine/display/layout'
import { popup } from '#ui/base/view'
import skin from './NewModular.skin.xml'

interface NewModularParam {
  /** Picture of what is new, and its name. */
  icon: string
  name?: string
  /** Where it goes, on the stage. */
  pos: Point
  /** Where it comes from; by default the middle. */
  sourceX?: number
  sourceY?: number
  /** "play_ani": it is not presented first. */
  fun?: string
  ignoreOneStep?: boolean
  bg?: string
}

/** It presents itself for so long, and then travels. */
const SHOWN = 2400
const FLIGHT = 600
const SMALL = 0.3

/** Presents something new and shows where it can be found from now on. */
export class NewModular extends popup(skin)<NewModularParam> {
  private flying = false

  override init_view_by_type(): void {
    const { icon = '', name = '', fun, ignoreOneStep, sourceX, sourceY } = this.adata ?? {}
    const { halo_p } = this
    const middle = halo_p.toStage(halo_p.width / 2, halo_p.height / 2)
    const from = this.toLocal(sourceX ?? middle.x, sourceY ?? middle.y)
    Object.assign(this.icon_p, { source: icon, anchorX: 100, anchorY: 100, ...from })
    this.name_t.text = name
    if (ignoreOneStep || fun) this.play_ani()
    else this.oz_time(this.play_ani, this, SHOWN)
  }

  /** A tap does not wait. */
  override btn_click(): void {
    this.play_ani()
  }

  private play_ani(): void {
    if (this.flying) return
    this.flying = true
    this.card_g.visible = this.bg_rect.visible = false
    const { pos } = this.adata ?? {}
    const target = pos && this.toLocal(pos.x, pos.y)
    this.oz_tween(this.icon_p)
      .to({ ...target, scaleX: SMALL, scaleY: SMALL }, FLIGHT, 'sineBoth')
      .call(this.close_self, this)
  }
}
