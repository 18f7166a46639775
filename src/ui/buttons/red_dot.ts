import type { DisplayNode } from '#engine/display/DisplayNode'
import { Picture } from '#engine/pictures/Picture'
import { type Placement, place } from './place'

const NAME = 'red_dot'
const DOT = 'dot_png'
/** Half over the bitten corner of what it belongs to. */
const CORNER: Placement = { right: -9, top: -9 }

export const find_dot = (node: DisplayNode): Picture | null => node.getChildByName(NAME) as Picture | null

function make_dot(): Picture {
  const dot = Object.assign(new Picture(DOT), { name: NAME, touchEnabled: false })
  place(dot, CORNER)
  return dot
}

/** Shows or hides the one red dot of a node. `on` may be the picture to show instead. */
export function set_tishi(node: DisplayNode, on: unknown, placement?: Placement): void {
  const dot = find_dot(node) ?? (on ? make_dot() : null)
  if (!dot) return
  if (on) node.addChild(dot)
  dot.present = !!on
  dot.source = typeof on === 'string' && on.includes('_png') ? on : DOT
  if (placement) place(dot, placement)
}
