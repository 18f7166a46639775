import type { DisplayNode } from '#engine/display/DisplayNode'

/** Views stand in a column of this width, also on wide stages. */
export const COLUMN = 720

/** Puts what a state shows into the column; what is narrower stands in the middle. */
export function stand(node: DisplayNode, column: DisplayNode): void {
  column.addChild(node)
  if (!node.constrained && node.width < COLUMN) Object.assign(node, { horizontalCenter: 0, verticalCenter: 0 })
}
