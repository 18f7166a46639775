import { type Matrix, OZ_MATRIX } from '#core/names/matrices'
import { colorMatrix } from '#engine/display/colorMatrix'
import type { DisplayNode } from '#engine/display/DisplayNode'

/** Greys a node, or gives it its colours back. A look only: it still takes taps. */
export function oz_grayfy(node: DisplayNode, off = false, matrix: Matrix = OZ_MATRIX.GRAY): void {
  node.paint = off ? 0 : colorMatrix(matrix)
}
