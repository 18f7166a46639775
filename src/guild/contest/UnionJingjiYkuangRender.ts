/*
 * Draws one row of the honours list by handing it to the honour widget, and shows it at half
 * opacity until it is reached.
 */
import { row } from '#ui/base/view'
import type { HonourLook } from './HonourUI'
import skin from './UnionJingjiYkuangRender.skin.xml'

/** An honour among all that there are. */
export class UnionJingjiYkuangRender extends row(skin)<HonourLook & { reached: boolean }> {
  override oz_dataChanged(): void {
    if (!this.data) return
    this.ui.set_data(this.data)
    this.alpha = this.data.reached ? 1 : 0.5
  }
}
