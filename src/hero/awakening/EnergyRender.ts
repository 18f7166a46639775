import { row } from '#ui/base/view'
import skin from './EnergyRender.skin.xml'

/** A part of a bar, as wide as it says. */
export class EnergyRender extends row(skin)<number> {
  override oz_dataChanged(): void {
    this.width = this.data ?? 0
  }
}
