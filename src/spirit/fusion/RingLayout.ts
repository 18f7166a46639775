/*
 * Spreads a list's children over an ellipse in a box of fixed size.
 */
import type { DisplayNode } from '#engine/display/DisplayNode'
import { LayoutBase } from '#engine/kit/layouts/LayoutBase'

/** Equal cells around a middle, clockwise from the top. */
export class RingLayout extends LayoutBase {
  constructor(
    private readonly width: number,
    private readonly height: number,
  ) {
    super()
  }

  protected override layOut(elements: readonly DisplayNode[]): { width: number; height: number } {
    const { width, height } = this
    elements.forEach((element, place) => {
      // Of four cells, the one at place 1 has the angle π/2: it stands at the far right, halfway
      // down. Subtracting its size keeps it inside the box.
      const angle = (2 * Math.PI * place) / elements.length
      const [across, down] = [width - element.width, height - element.height]
      Object.assign(element, { x: (across * (1 + Math.sin(angle))) / 2, y: (down * (1 - Math.cos(angle))) / 2 })
    })
    return { width, height }
  }
}
