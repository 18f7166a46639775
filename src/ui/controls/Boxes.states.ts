/*
 * Builds one still scene of the paging controls and the flying battle numbers, to be looked at
 * together. Small functions make and place the nodes, and the state all opens the content first
 * and then stacks them on a plain ground.
 */
import { hit_type } from '#core/battle/enums'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import { TileLayout } from '#engine/kit/layouts/TileLayout'
import type { States } from '#engine/skin/States'
import { GenTipRender } from '#ui/cells/GenTipRender'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import { colors } from '#ui/theme/colors'
import { open_content } from '../testing'
import { ChangePage } from './ChangePage'
import { ozTweenObj } from './ozTweenObj'
import { PageUI } from './PageUI'

function pages(page: number, maxPage: number, y: number, jump = true): DisplayNode {
  const one = Object.assign(new ChangePage(), { x: 24, y, maxPage, curPage: page })
  one.set_data({ jump })
  return one
}

function pager(): DisplayNode {
  // The amounts start at 0, so a cell with none is among them. Ten cells fill two rows of five,
  // and three leave a row unfinished.
  const grid = (count: number): ItemCellData[] =>
    Array.from({ length: count }, (_, i) => ({ type: 4, id: 1001 + i, num: i }))
  // A function, so that each of the two pages gets a layout object of its own.
  const layout = () => Object.assign(new TileLayout(), { columns: 5, gapX: 12, gapY: 12 })
  const point = { gap: 28, vertical: 140 }
  const one = new PageUI<ItemCellData>({ width: 660, height: 310, render: GenTipRender, point })
  one.when_ready(() => one.set_source([grid(10), grid(3)], [layout(), layout()]))
  return Object.assign(one, { x: 30, y: 690 })
}

function numbers(): DisplayNode[] {
  const hits: [hit_type, number | string][] = [
    [hit_type.damage, -2115],
    [hit_type.baoji, -84200],
    [hit_type.heal, 550],
    [hit_type.gedang, 350],
    [hit_type.shenwei, -12],
  ]
  return hits.map(([type, value], i) => {
    // A minute of running time keeps the numbers near their start while the scene is looked at.
    const wish = { o_type: 'hit', o_param: { type, value }, t_param: { ey: -40 }, c_time: 60_000 }
    // Three to a row: the fifth, i = 4, stands at x 360 and y 1200.
    return Object.assign(new ozTweenObj(wish), { x: 130 + (i % 3) * 230, y: 1110 + Math.floor(i / 3) * 90 })
  })
}

export const states: States = {
  async all() {
    await open_content()
    const group = Object.assign(new Group(), { width: 720, height: 1280 })
    // The ground is added first and lies under the rest. It ends at 1040, so the numbers, from
    // 1110 on, stand outside it.
    group.addChild(Object.assign(new Rect(), { color: colors.ivory, width: 720, height: 1040 }))
    for (const node of [pages(3, 12, 470), pages(1, 1, 550, false), pager(), ...numbers()]) group.addChild(node)
    return group
  },
}
