/*
 * Shows the same two award texts in five looks of the award line, stacked by `y` on an ivory
 * ground 720 wide. The content is opened before a node is built.
 */
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import type { States } from '#engine/skin/States'
import { colors } from '#ui/theme/colors'
import { open_content } from '../testing'
import { AwardsUI } from './AwardsUI'
import type { ItemCellData } from './ItemCellData'

const FEW = '2#0#50|1#0#20000|4#1001#3'
const MANY = `${FEW}|4#1059#12|3#0#60|4#1002#1|4#1003#5|4#1004#8`

/**
 * The third line scrolls: eight cells of 84 with seven gaps of 8 need 728, more than its 500. The
 * last breaks into rows of five and three.
 */
const LINES: [look: Partial<AwardsUI>, awards: string, marks?: ItemCellData][] = [
  [{ y: 30 }, FEW, { tishi: true }],
  [{ y: 140 }, FEW, { has_get: true }],
  [{ y: 250, maxWidth: 500 }, MANY],
  [{ y: 360, brief: true }, FEW],
  [{ y: 430, columns: 5, size: 112, gap: 12 }, MANY],
]

export const states: States = {
  async all() {
    await open_content()
    const group = Object.assign(new Group(), { width: 720 })
    group.addChild(Object.assign(new Rect(), { color: colors.ivory, width: 720, height: 700 }))
    for (const [look, awards, marks] of LINES)
      group.addChild(Object.assign(new AwardsUI(), { horizontalCenter: 0 }, look)).set_data(awards, marks)
    return group
  },
}
