/*
 * Builds one page that shows four Acty146PoolRender cells in a row above three DrawBarUI bars. The
 * content is opened and awaited first; then the cells and the bars are added to a page that fills
 * its parent. The bars share a cost and a draw that does nothing, and differ in their counts, free
 * time and pity.
 */
import { item } from '#core/growth/cost'
import { Tools } from '#core/tools/Tools'
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import type { States } from '#engine/skin/States'
import { colors } from '#ui/theme/colors'
import { open_content } from '../testing'
import { Acty146PoolRender, type PoolCellData } from './Acty146PoolRender'
import { DrawBarUI, type Draws } from './DrawBarUI'

const FILLED = { left: 0, right: 0, top: 0, bottom: 0 }
const api = { pool: 1, awards: '4#974#1|4#977#2' }
const CELLS: PoolCellData[] = [
  { api, idx: 1, hasbig: true },
  { api, idx: -1, tip: true },
  { award: '4#901#10', item_tip: true, ylqu: true },
  { api, idx: 0, chicun: 84 },
]

export const states: States = {
  async all() {
    await open_content()
    const page = Object.assign(new Group(), FILLED)
    page.addChild(Object.assign(new Rect(), FILLED, { color: colors.night }))
    for (const [place, data] of CELLS.entries())
      page.addChild(Object.assign(new Acty146PoolRender(), { x: 50 + place * 165, y: 90, data }))
    // The first bar is free only 312 seconds from now, the second has a free time of 0, and the
    // third names neither free nor pity.
    const bars: Omit<Draws, 'cost' | 'draw'>[] = [
      { counts: [1, 10, 100], free: Tools.s_time + 312, pity: { left: 28, every: 100 } },
      { counts: [1, 10], free: 0 },
      { counts: [3] },
    ]
    for (const [place, draws] of bars.entries()) {
      const bar = page.addChild(Object.assign(new DrawBarUI(), { x: 20, y: 270 + place * 270 }))
      bar.set_data({ cost: item(977, 1), draw: () => () => {}, ...draws })
    }
    return page
  },
}
