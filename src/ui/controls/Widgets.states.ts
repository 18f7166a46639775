/*
 * Builds one picture that shows the shared controls side by side in their different looks. Small
 * helpers each make a control, fill it and hand it to `at` for its place, and `paper` gathers them
 * on an ivory ground. Content is opened before the first control is made.
 */
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import type { States } from '#engine/skin/States'
import { colors } from '#ui/theme/colors'
import { styled } from '#ui/theme/styled'
import { open_content } from '../testing'
import { type CountOptions, CountSliderUI } from './CountSliderUI'
import { ProgressUI } from './ProgressUI'
import { StarRowUI } from './StarRowUI'
import { TabUI } from './TabUI'
import { TitleBarUI } from './TitleBarUI'

/**
 * `prepare` runs before x and y are assigned and before the node has a parent, so a control must
 * accept its data without being on a stage.
 */
const at = <T extends DisplayNode>(y: number, node: T, prepare: (node: T) => void, x = 24): T => {
  prepare(node)
  return Object.assign(node, { x, y })
}
const slider = (y: number, options: CountOptions) => at(y, new CountSliderUI(), (one) => one.set_res(options))
const tabs = (y: number, tabSkin: string, names: string) =>
  at(y, Object.assign(new TabUI(), { tabSkin }), (one) => {
    // The second tab carries the red dot and the third is greyed, so each row shows both marks.
    one.set_list({ data: names.split(' ').map((txt, i) => ({ txt, type: i, ts: i === 1, grey: i === 2 })) })
    // Counts characters, not tabs: eight names of two signs with seven spaces make 23, so the
    // seventh is chosen; five names make 14, so the first is.
    one.selectedIndex = names.length > 20 ? 6 : 0
  })
const stars = (y: number, style: Parameters<StarRowUI['init_multiui']>[0], x?: number) =>
  at(y, new StarRowUI(), (one) => one.init_multiui(style), x)
const bar = (y: number, style: string, value: number, text = '') =>
  at(y, new ProgressUI(), (one) => {
    if (style) styled(one, style)
    Object.assign(one, { width: 640, value, text })
    if (text) one.height = 28
  })

const paper = (...nodes: DisplayNode[]): DisplayNode => {
  const group = Object.assign(new Group(), { width: 720, height: 1280 })
  // 204 + 1076 = 1280: the ground reaches the lower edge and leaves the title and first tabs above
  // it.
  group.addChild(Object.assign(new Rect(), { color: colors.ivory, y: 204, width: 720, height: 1076 }))
  for (const node of nodes) group.addChild(node)
  return group
}

export const states: States = {
  async all() {
    await open_content()
    const title = new TitleBarUI()
    title.btitle = '培养'
    title.add_sm_btn('jjc')
    return paper(
      title,
      tabs(132, 'Tab', '升级 升星 技能 饰物 传记'),
      tabs(230, 'Slab', '名士 国士 缘分 师徒'),
      tabs(310, 'Filter', '全部 未读 已读'),
      tabs(390, 'Tab', '消耗 装备 魂魄 材料 碎片 灵妖 珍宝 时装'),
      slider(490, { width: 440, min: 1, max: 30, value: 15 }),
      slider(590, { width: 440, min: 1, max: 0 }),
      bar(700, '', 35),
      bar(740, '', 62, '12/40'),
      bar(790, 'goldBar', 100, '6,240 / 10,000'),
      stars(840, { num: 3, total: 5 }),
      stars(840, { num: 0, total: 5 }, 260),
      stars(840, { num: 5, total: 7, mc_arr: ['tfxjtxiang', 'tfxjtxiang'], cor: colors.quality4 }, 480),
      stars(900, { num: 4, total: 5, style: 'cz' }),
    )
  },
}
