import type { DisplayNode } from '#engine/display/DisplayNode'
import { animations } from '#engine/motion/animations'

/** Plays an emoji without end, with its middle at that point. */
export function show_emoji(group: DisplayNode, name: string, x: number, y: number, scale: number): void {
  const face = animations.make(name)
  if (face) group.addChild(Object.assign(face, { x, y, scaleX: scale, scaleY: scale })).play(undefined, -1)
}
