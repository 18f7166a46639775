/*
 * Places cells row by row from their order alone and reports the size of the whole, measured by
 * the widest row that is really filled.
 */
import type { DisplayNode } from '#engine/display/DisplayNode'
import { LayoutBase } from '#engine/kit/layouts/LayoutBase'

/** Rows of equal cells, each in the middle, also the last one that is not full. */
export class CentredRows extends LayoutBase {
  constructor(
    private readonly columns: number,
    private readonly edge: number,
    private readonly gap: number,
    private readonly height = edge,
  ) {
    super()
  }

  protected override layOut(elements: readonly DisplayNode[]): { width: number; height: number } {
    const { columns, edge, gap } = this
    const step = edge + gap
    const line = this.height + gap
    const widest = Math.min(columns, elements.length)
    elements.forEach((element, place) => {
      const row = Math.floor(place / columns)
      const inRow = Math.min(columns, elements.length - row * columns)
      // Six cells in four columns, edge 100 and gap 10: the second row has two, so it moves right
      // by (4 - 2) * 110 / 2 = 110.
      element.x = (place % columns) * step + ((widest - inRow) * step) / 2
      element.y = row * line
    })
    const rows = Math.ceil(elements.length / columns)
    // No gap follows the last cell or row. Without elements this would be below zero, hence the
    // limit.
    return { width: Math.max(0, widest * step - gap), height: Math.max(0, rows * line - gap) }
  }
}
