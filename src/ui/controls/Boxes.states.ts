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
import { NumberUI } from './NumberUI'
import { ozTweenObj } from './ozTweenObj'
import { PageUI } from './PageUI'
import { TextBoxUI } from './TextBoxUI'

const TEXT = '攻击时有两成机会让敌人打一个喷嚏，错过这一回合。'

function box(x: number, width: number, type: number, times: number): DisplayNode {
  const one = Object.assign(new TextBoxUI(), { x, y: 24, width })
  one.fresh_data({ title: type === 2 ? '26级' : '25级', desc: TEXT.repeat(times), type })
  return one
}

function pages(page: number, maxPage: number, y: number, jump = true): DisplayNode {
  const one = Object.assign(new ChangePage(), { x: 24, y, maxPage, curPage: page })
  one.set_data({ jump })
  return one
}

function pager(): DisplayNode {
  const grid = (count: number): ItemCellData[] =>
    Array.from({ length: count }, (_, i) => ({ type: 4, id: 1001 + i, num: i }))
  const layout = () => Object.assign(new TileLayout(), { columns: 5, gapX: 12, gapY: 12 })
  const point = { gap: 28, vertical: 140 }
  const one = new PageUI<ItemCellData>({ width: 660, height: 310, render: GenTipRender, point })
  one.when_ready(() => one.set_source([grid(10), grid(3)], [layout(), layout()]))
  return Object.assign(one, { x: 30, y: 690 })
}

function numbers(): DisplayNode[] {
  const long = Object.assign(new NumberUI(), { x: 520, y: 620 })
  long.set_data({ txt: 123456789, yue: 1e4, size: 30, cor: colors.jade })
  const hits: [hit_type, number | string][] = [
    [hit_type.damage, -2115],
    [hit_type.baoji, -84200],
    [hit_type.heal, 550],
    [hit_type.gedang, 350],
    [hit_type.shenwei, -12],
  ]
  const flying = hits.map(([type, value], i) => {
    const wish = { o_type: 'hit', o_param: { type, value }, t_param: { ey: -40 }, c_time: 60_000 }
    return Object.assign(new ozTweenObj(wish), { x: 130 + (i % 3) * 230, y: 1110 + Math.floor(i / 3) * 90 })
  })
  return [long, ...flying]
}

export const states: States = {
  async all() {
    await open_content()
    const group = Object.assign(new Group(), { width: 720, height: 1280 })
    group.addChild(Object.assign(new Rect(), { color: colors.ivory, width: 720, height: 1040 }))
    const boxes = [box(24, 300, 1, 2), box(396, 300, 2, 9)]
    for (const node of [...boxes, pages(3, 12, 470), pages(1, 1, 550, false), pager(), ...numbers()])
      group.addChild(node)
    return group
  },
}
