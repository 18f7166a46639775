/*
 * Shows three sample tiles side by side, at x 24, 246 and 468, so that a note, a flag with a red
 * dot, and the greyed look of a missing thing can be compared in one picture.
 */
import { Group } from '#engine/display/Group'
import type { States } from '#engine/skin/States'
import { ChuanChengRender, type Collectible } from './ChuanChengRender'

const THINGS: Collectible[] = [
  { quality: 5, picture: 'thing-vase_png', name: '青花鱼缸', note: '12级' },
  { quality: 6, picture: 'thing-mirror_png', name: '晴雨两面镜', flag: '最佳', tishi: true },
  { quality: 3, picture: 'thing-vase_png', name: '会响的屏风', missing: true },
]

export const states: States = {
  usual: () => {
    const group = Object.assign(new Group(), { width: 720, height: 300 })
    for (const [place, data] of THINGS.entries())
      group.addChild(Object.assign(new ChuanChengRender(), { x: 24 + place * 222, y: 24, data }))
    return group
  },
}
