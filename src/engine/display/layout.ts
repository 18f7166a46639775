import type { Box } from './Box'

/** Children of mine must be placed again; something below me must; my measured size is stale; I must be placed again. */
export const PLACE = 1
export const BELOW = 2
export const SIZE = 4
export const OWN = 8
const ALL = PLACE | SIZE | OWN

export interface Point {
  x: number
  y: number
}

export interface Rectangle extends Point {
  width: number
  height: number
}

/** Decides where the children of a group stand: `measure` sets the group's measured size, `arrange` calls `setBox` of each child. */
export interface Layout {
  measure(group: Box): void
  arrange(group: Box): void
}

const isSet = (value: number): boolean => !Number.isNaN(value)

/** `group` must place its children again; where its size follows them, so must its parent. Stops at what is already marked. */
export function invalidate(group: Box | null): void {
  let node = group
  for (; node?.automatic; node = node.parent) {
    if ((node.stale & ALL) === ALL) return
    node.stale |= ALL
  }
  if (!node || node.stale & PLACE) return
  node.stale |= PLACE
  for (node = node.parent; node && !(node.stale & (PLACE | BELOW)); node = node.parent) node.stale |= BELOW
}

/** Brings the measured size of `node` up to date. */
export function measure(node: Box): void {
  if (!(node.stale & SIZE)) return
  node.stale &= ~SIZE
  if (node.layout) node.layout.measure(node)
  else node.measure()
}

const shared: Rectangle = { x: 0, y: 0, width: 0, height: 0 }

/**
 * The box that `node` covers around its position at this unscaled size, after anchor, scale, mirroring and rotation.
 * The answer is overwritten by the next call.
 */
export function bounds(node: Box, width: number, height: number): Rectangle {
  const { scaleX, scaleY, anchorX, anchorY, rotation } = node
  const left = -anchorX * scaleX
  const right = (width - anchorX) * scaleX
  const top = -anchorY * scaleY
  const bottom = (height - anchorY) * scaleY
  if (!rotation) {
    shared.x = Math.min(left, right)
    shared.y = Math.min(top, bottom)
    shared.width = Math.abs(right - left)
    shared.height = Math.abs(bottom - top)
    return shared
  }
  const angle = (rotation * Math.PI) / 180
  const cos = Math.cos(angle)
  const sin = Math.sin(angle)
  const spread = (a: number, b: number, c: number, d: number) =>
    [Math.min(a, b) + Math.min(c, d), Math.max(a, b) + Math.max(c, d)] as const
  const [x0, x1] = spread(left * cos, right * cos, -top * sin, -bottom * sin)
  const [y0, y1] = spread(left * sin, right * sin, top * cos, bottom * cos)
  shared.x = x0
  shared.y = y0
  shared.width = x1 - x0
  shared.height = y1 - y0
  return shared
}

const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(value, most))

/** The size `node` wants, unscaled. Call `measure` first. */
export const naturalWidth = (node: Box): number =>
  clamp(isSet(node.explicitWidth) ? node.explicitWidth : node.measuredWidth, node.minWidth, node.maxWidth)
export const naturalHeight = (node: Box): number =>
  clamp(isSet(node.explicitHeight) ? node.explicitHeight : node.measuredHeight, node.minHeight, node.maxHeight)

/** What a child needs of its parent along one axis, so that its constraints can be met. */
function need(position: number, extent: number, offset: number, near: number, far: number, centre: number): number {
  if (isSet(centre)) return extent + 2 * Math.abs(centre)
  if (isSet(near) || isSet(far)) return extent + (near || 0) + (far || 0)
  return position + offset + extent
}

function measureNeeds(child: Box): void {
  if (!child.includeInLayout) {
    child.needWidth = child.needHeight = null
    return
  }
  measure(child)
  const box = bounds(child, naturalWidth(child), naturalHeight(child))
  child.needWidth = need(child.ownX, box.width, box.x, child.left, child.right, child.horizontalCenter)
  child.needHeight = need(child.ownY, box.height, box.y, child.top, child.bottom, child.verticalCenter)
}

/** The size of a group that holds its children by constraints. */
export function measureChildren(group: Box): void {
  let width = 0
  let height = 0
  for (const child of group.children) {
    if (child.stale & OWN) measureNeeds(child)
    width = Math.max(width, child.needWidth ?? 0)
    height = Math.max(height, child.needHeight ?? 0)
  }
  group.measuredWidth = width
  group.measuredHeight = height
}

/** Gives `node` its size and place within a parent of this size, by its constraints. */
export function place(node: Box, parentWidth: number, parentHeight: number): void {
  measure(node)
  const { left, right, top, bottom, horizontalCenter, verticalCenter, scaleX, scaleY } = node
  const width =
    isSet(left) && isSet(right) && scaleX
      ? clamp((parentWidth - left - right) / Math.abs(scaleX), node.minWidth, node.maxWidth)
      : naturalWidth(node)
  const room = (parentHeight - top - bottom) / Math.abs(scaleY)
  const height =
    isSet(top) && isSet(bottom) && scaleY
      ? clamp(node.snug ? Math.min(room, node.measuredHeight) : room, node.minHeight, node.maxHeight)
      : naturalHeight(node)
  let x = node.ownX
  let y = node.ownY
  if (node.constrained) {
    const box = bounds(node, width, height)
    if (isSet(horizontalCenter)) x = (parentWidth - box.width) / 2 + horizontalCenter - box.x
    else if (isSet(left)) x = left - box.x
    else if (isSet(right)) x = parentWidth - right - box.width - box.x
    if (isSet(verticalCenter)) y = (parentHeight - box.height) / 2 + verticalCenter - box.y
    else if (isSet(top)) y = top - box.y
    else if (isSet(bottom)) y = parentHeight - bottom - box.height - box.y
  }
  node.setBox(x, y, width, height)
}

function settleBelow(node: Box): void {
  const stale = node.stale
  node.stale &= ~(PLACE | BELOW)
  if (stale & PLACE) {
    if (node.layout) node.layout.arrange(node)
    else node.arrange()
    for (const child of node.children) if (child.stale & OWN && !child.includeInLayout) placeFreely(child)
  }
  for (const child of node.children) if (child.stale & (PLACE | BELOW)) settleBelow(child)
}

/** The natural size, where the node stands. */
function placeFreely(node: Box): void {
  measure(node)
  node.setBox(node.ownX, node.ownY, naturalWidth(node), naturalHeight(node))
}

/** Texts that wrap find their height only once they have their width, which may move all around them. */
const MOST_PASSES = 8
let settling = false

/** Lays out all that is stale in the tree that `node` belongs to. Within a pass it does nothing: what is read then is what stands so far. */
export function settle(node: Box): void {
  if (settling) return
  let root = node
  while (root.parent) root = root.parent
  settling = true
  try {
    for (let pass = 0; root.stale && pass < MOST_PASSES; pass++) {
      placeFreely(root)
      settleBelow(root)
    }
  } finally {
    settling = false
  }
}
