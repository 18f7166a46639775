import type { DisplayNode } from '#engine/display/DisplayNode'

/** Where a node stands on its host. Further properties, as records bring them, are copied onto it too. */
export interface Placement {
  left?: number
  right?: number
  top?: number
  bottom?: number
  horizontalCenter?: number
  verticalCenter?: number
  x?: number
  y?: number
  width?: number
  height?: number
  /** Both ways at once. */
  scale?: number
  scaleX?: number
  scaleY?: number
}

const ACROSS = ['left', 'right', 'horizontalCenter'] as const
const DOWN = ['top', 'bottom', 'verticalCenter'] as const

/** Along each axis that the placement names anything of, it replaces where the node stood. */
export function place(node: DisplayNode, { scale, ...placement }: Placement): void {
  for (const [axis, position] of [[ACROSS, 'x'] as const, [DOWN, 'y'] as const])
    if ([...axis, position].some((name) => placement[name] !== undefined))
      for (const name of axis) node[name] = Number.NaN
  Object.assign(node, scale !== undefined && { scaleX: scale, scaleY: scale }, placement)
}
