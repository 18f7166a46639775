/*
 * Lays out currency bars by state in the upper part and item chips on an ivory ground below, so
 * both can be looked at in one picture. Content is opened first; then each entry of the two lists
 * becomes a node, placed by its index.
 */
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import type { States } from '#engine/skin/States'
import { colors } from '#ui/theme/colors'
import { open_content } from '../testing'
import { CurrencyUI } from './CurrencyUI'
import { type ItemNumOptions, ItemNumUI } from './ItemNumUI'

const BARS = ['ybao', 'ybi', 'hsbi', 'tili', 'jzbi', 'fhb', `4|${OZ_ITEM.jingli}`, `4|${OZ_ITEM.txs}`, '4|1001', 'none']
const { ITEM } = itemtype
const CHIPS: ItemNumOptions[] = [
  { type: ITEM, id: 1001 },
  { type: ITEM, id: 1001, name: '' },
  { type: ITEM, id: 1059, name: '', width: 150, add: true },
  { type: ITEM, id: OZ_ITEM.hxhn },
  { type: itemtype.YINBI, id: 0, name: '', bg: 'inset_png', color: colors.ink },
  { type: ITEM, id: 999999 },
]

/**
 * The state is set before the bar is added, because assigning `currentState` does not itself call
 * `draw`; only `pre_init` and `set_data` do.
 */
const bar = (state: string): DisplayNode => Object.assign(new CurrencyUI(), { currentState: state })

function chip(options: ItemNumOptions): DisplayNode {
  const one = new ItemNumUI()
  one.set_data(options)
  return one
}

export const states: States = {
  async all() {
    await open_content()
    const group = new Group()
    group.addChild(Object.assign(new Rect(), { color: colors.ivory, width: 720, height: 600, y: 420 }))
    // Three to a row: index 4 stands at x 270, y 120. Ten bars end at y 280, above the ground that
    // begins at 420.
    BARS.forEach((state, i) => {
      group.addChild(Object.assign(bar(state), { x: 40 + (i % 3) * 230, y: 40 + Math.floor(i / 3) * 80 }))
    })
    CHIPS.forEach((options, i) => {
      group.addChild(Object.assign(chip(options), { x: 40 + (i % 2) * 330, y: 460 + Math.floor(i / 2) * 80 }))
    })
    return group
  },
}
