import type { Point } from '#engine/display/layout'
import { row } from '#ui/base/view'
import skin from './FoeRender.skin.xml'

export interface Foe {
  mid: number
  /** What it has left, from 0 to 1. */
  share: number
}

/** A monster in its place. */
interface PlacedFoe extends Foe {
  size: number
  force_pos: Point
}

export class FoeRender extends row(skin)<PlacedFoe> {
  private shown = 0

  override oz_dataChanged(): void {
    if (!this.data) return
    const { mid, share, size } = this.data
    const fallen = share <= 0
    this.width = 0.8 * size
    this.height = size
    // Who stands there already goes on breathing.
    if (mid !== this.shown) this.figure.role_info = { mid }
    this.shown = mid
    this.figure.alpha = fallen ? 0.35 : 1
    this.life.visible = !fallen
    this.life.width = 0.6 * size
    this.life.set_value(share)
  }
}
