/*
 * Shows the window picture stretched to 656 by 600 with a vase on it, to judge both together.
 */
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import type { States } from '#engine/skin/States'

export const states: States = {
  all() {
    const group = new Group()
    group.addChild(Object.assign(new Picture('window_png'), { width: 656, height: 600 }))
    group.addChild(Object.assign(new Picture('thing-vase_png'), { x: 200, y: 200 }))
    return group
  },
}
