/*
 * Draws one cell of a board: its picture, its remaining hp and a demon if it is haunted.
 */
import { row } from '#ui/base/view'
import type { DigCell } from '../state/digs/rules'
import skin from './Acty533MapRender.skin.xml'
import { cell_picture, is_struck } from './pictures'

interface ShownCell {
  cell: DigCell | null
  haunted: boolean
  tap: () => void
}

export class Acty533MapRender extends row(skin)<ShownCell> {
  override init_render(): void {
    // A null cell ignores taps.
    this.oz_evter(this, 'touchTap', () => this.data?.cell && this.data.tap())
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { cell, haunted } = this.data
    this.cell_p.source = cell_picture(cell)
    // The hp stays blank until the cell has been struck.
    this.hp_t.text = cell && is_struck(cell) ? String(cell.hp) : ''
    this.demon_p.visible = haunted
  }
}
