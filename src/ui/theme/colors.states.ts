/*
 * Lays out the whole palette as squares of 100, six to a row and 12 apart, in the order of the
 * table: the eighth stands at 112, 112.
 */
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import type { States } from '#engine/skin/States'
import { colors } from './colors'

export const states: States = {
  all() {
    const group = new Group()
    Object.values(colors).forEach((color, index) => {
      group.addChild(
        Object.assign(new Rect(), {
          color,
          width: 100,
          height: 100,
          x: (index % 6) * 112,
          y: Math.floor(index / 6) * 112,
        }),
      )
    })
    return group
  },
}
