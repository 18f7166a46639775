import type { DisplayNode } from '#engine/display/DisplayNode'
import { animations } from '#engine/motion/animations'
import type { Picture } from '#engine/pictures/Picture'

/** Is the key that of a picture? Any other is the name of an animation. */
export const is_still = (key: string): boolean => /_png|_jpg|^https?:/.test(key)

/** Shows a decoration: in the picture when it stands still, else in the group's middle. The look before it goes at once. */
export function decorate(picture: Picture, group: DisplayNode, key: string): void {
  const still = is_still(key)
  picture.source = still ? key : ''
  picture.visible = still
  group.removeChildren()
  const moving = still ? null : animations.make(key)
  group.visible = !!moving
  if (moving) group.addChild(Object.assign(moving, { x: group.width / 2, y: group.height / 2 })).play(undefined, -1)
}
