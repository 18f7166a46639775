/*
 * Draws one place for a spirit: its figure and the close mark when it is taken, the add mark when
 * it is free.
 */
import { row } from '#ui/base/view'
import type { Shown } from './facts'
import skin from './LYaoLHRender.skin.xml'

export interface SpiritSlot {
  spirit: (Shown & { id: number }) | undefined
}

export class LYaoLHRender extends row(skin)<SpiritSlot> {
  override oz_dataChanged(): void {
    const { spirit } = this.data ?? {}
    if (spirit) this.figure_ui.set_data(spirit)
    this.figure_ui.visible = this.close_p.visible = !!spirit
    this.add_p.visible = !spirit
  }
}
