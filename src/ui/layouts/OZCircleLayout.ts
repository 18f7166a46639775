import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Point } from '#engine/display/layout'
import { LayoutBase, type Size, type Viewport } from '#engine/kit/layouts/LayoutBase'

interface CircleOptions {
  /** Size of a cell. */
  ww: number
  hh: number
  /** Where the first cell stands on a circle that has no places of its own: radians from the top, clockwise. */
  sa?: number
  /** Top left corners of the cells, by index. */
  position?: Readonly<Record<number, Point>>
}

/** Cells around a wheel. */
export class OZCircleLayout extends LayoutBase {
  constructor(private readonly options: CircleOptions) {
    super()
  }

  protected override layOut(cells: readonly DisplayNode[], viewport: Viewport): Size {
    const { ww, hh, position = {} } = this.options
    cells.forEach((cell, index) => {
      const { x, y } = position[index] ?? this.onCircle(index / cells.length, viewport)
      cell.setBox(x, y, ww, hh)
    })
    return super.layOut(cells, viewport)
  }

  private onCircle(share: number, { boxWidth, boxHeight }: Viewport): Point {
    const { ww, hh, sa = 0 } = this.options
    const angle = sa + share * 2 * Math.PI
    return { x: ((boxWidth - ww) / 2) * (1 + Math.sin(angle)), y: ((boxHeight - hh) / 2) * (1 - Math.cos(angle)) }
  }
}
