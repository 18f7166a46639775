import { type Matrix, OZ_MATRIX } from '#core/names/matrices'
import { colorMatrix } from '#engine/display/colorMatrix'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Button } from '#engine/kit/Button'

/** The theme's buttons have a face of their own for what is unavailable. */
const has_quiet_face = (node: DisplayNode): node is Button => node instanceof Button && node.hasState('disabled')

/** Greys a node, or gives it its colours back. A look only: it still takes taps. */
export function oz_grayfy(node: DisplayNode, off = false, matrix: Matrix = OZ_MATRIX.GRAY): void {
  const dims = has_quiet_face(node)
  if (node instanceof Button) node.dimmed = dims && !off
  node.paint = off || dims ? 0 : colorMatrix(matrix)
}
