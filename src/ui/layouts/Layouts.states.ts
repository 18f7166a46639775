/*
 * Builds sample scenes of tip cells on a 720 by 1280 area, one for each way of laying them out.
 * Test content is opened before any list is made, and the layout then places the cells. The plain
 * scenes share one builder, while the wheel that scrolls needs a scroller and a start position as
 * well.
 */
import { wheel_position } from '#core/names/lists'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { List } from '#engine/kit/List'
import type { LayoutBase } from '#engine/kit/layouts/LayoutBase'
import { Scroller } from '#engine/kit/Scroller'
import type { States } from '#engine/skin/States'
import { GenTipRender } from '#ui/cells/GenTipRender'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import { open_content } from '../testing'
import { OZArithmeticLayout } from './OZArithmeticLayout'
import { OZCircleLayout } from './OZCircleLayout'
import { OZDiskLayout } from './OZDiskLayout'

function cells(count: number, chicun: number): List<ItemCellData> {
  const data = Array.from({ length: count }, (_, i) => ({ type: 4, id: 1001 + i, num: i + 1, chicun }))
  return Object.assign(new List<ItemCellData>(), { renderer: GenTipRender, data })
}

const laid = (count: number, chicun: number, layout: LayoutBase) => async (): Promise<DisplayNode> => {
  await open_content()
  return Object.assign(cells(count, chicun), { layout, width: 720, height: 1280 })
}

async function disk(): Promise<DisplayNode> {
  await open_content()
  const list = cells(9, 155)
  const scroller = Object.assign(new Scroller(), { axis: 'horizontal', y: 500, width: 720, height: 300 })
  scroller.addChild(list)
  // The list is already in the scroller here, since the layout's constructor asks the list for its
  // scroller and attaches no listeners when there is none.
  const layout = new OZDiskLayout(list, { ew: 77.5, en: 9, rad: 614, gap: Math.PI / 9, gapx: 200 })
  list.layout = layout
  // Scrolls to 3 * 200 = 600, which brings element 3 to angle 0.
  list.onceShown(() => layout.show_to(3))
  const group = Object.assign(new Group(), { width: 720, height: 1280 })
  group.addChild(scroller)
  return group
}

export const states: States = {
  wheel: laid(10, 107, new OZCircleLayout({ ww: 107, hh: 107, position: wheel_position })),
  circle: laid(7, 107, new OZCircleLayout({ ww: 107, hh: 107 })),
  shifted: laid(7, 90, new OZArithmeticLayout({ type: 'desc', width: 90, height: 90, desc: 46 })),
  disk,
}
