import { live } from './LayoutBase'
import { LineLayout } from './LineLayout'

/** A grid, filled row by row into `columns`, or column by column when `rows` are given. */
export class TileLayout extends LineLayout {
  declare columns: number
  declare rows: number
  declare gapX: number
  declare gapY: number
  /** 0: as much as the largest element needs. */
  declare cellWidth: number
  declare cellHeight: number

  override get downwards(): boolean {
    return !this.rows
  }

  protected override get perLine(): number {
    return this.rows || this.columns
  }

  protected override get lineGap(): number {
    return this.rows ? this.gapX : this.gapY
  }

  protected override get gapAcross(): number {
    return this.rows ? this.gapY : this.gapX
  }

  protected override get cell(): { along: number; across: number } {
    const { rows, cellWidth, cellHeight } = this
    return rows ? { along: cellWidth, across: cellHeight } : { along: cellHeight, across: cellWidth }
  }
}

live(TileLayout, { columns: 1, rows: 0, gapX: 0, gapY: 0, cellWidth: 0, cellHeight: 0 })
