import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Point } from '#engine/display/layout'
import { LayoutBase, type Size, type Viewport } from '#engine/kit/layouts/LayoutBase'

type Row = DisplayNode & { data?: { force_pos?: Point } }

/** Every row stands where it puts itself, or where its record says. */
export class OZNoLayout extends LayoutBase {
  protected override layOut(rows: readonly Row[], viewport: Viewport): Size {
    for (const row of rows) {
      const wanted = row.data?.force_pos
      if (wanted) row.setBox(wanted.x, wanted.y, row.boxWidth, row.boxHeight)
    }
    return super.layOut(rows, viewport)
  }
}
