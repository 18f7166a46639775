/*
 * Fills a tab bar and two lists with made-up data and offers three states of them. `onSkin` sets
 * the data; what a state selects or scrolls waits for `addedToStage`.
 */
import { Component } from '../../skin/Component'
import type { States } from '../../skin/States'
import type { List } from '../List'
import type { Scroller } from '../Scroller'
import type { TabBar } from '../TabBar'
import './Friend.skin.xml'
import skin from './Lists.skin.xml'
import './Thing.skin.xml'

const NAMES = ['挽月', '朔风', '青衣不渡', '半夏', '清欢', '破阵子', '长相思', '采薇', '临江仙', '蒹葭']

class Lists extends Component {
  declare tab: TabBar
  declare rows_list: List
  declare grid_list: List

  protected override onSkin(): void {
    this.tab.data = ['同袍', '好友', '姻亲', '仇人', '申请', '黑名单', '推荐'].map((txt) => ({ txt }))
    // `quality` runs from 1 to 6 and begins again, so the tenth name gets 4.
    this.rows_list.data = NAMES.map((name, i) => ({ name, quality: (i % 6) + 1, note: `${62 - i}级 · ${i + 1}小时前` }))
    this.grid_list.data = Array.from({ length: 5000 }, (_, i) => ({ quality: 6 - (i % 6), count: i + 1 }))
  }
}

const open = (prepare: (lists: Lists) => void, currentState = '') => {
  const lists = Object.assign(new Lists(), { skin, currentState })
  lists.on('addedToStage', () => prepare(lists))
  return lists
}

export const states: States = {
  chosen: () =>
    open(({ tab, rows_list }) => {
      tab.selectedIndex = 5
      rows_list.selectedIndex = 1
    }),
  pulled: () =>
    open(({ rows_list }) => {
      const scroller = rows_list.scroller as Scroller
      rows_list.onceShown(() => {
        // 90 past the end, to show the list pulled beyond its last row.
        scroller.scrollV = scroller.endV + 90
      })
    }),
  grid: () =>
    open(({ grid_list }) => {
      // Seven after the element scrolled to, far from the start of the 5000.
      grid_list.selectedIndex = 4007
      grid_list.onceShown(() => grid_list.scrollTo(4000))
    }, 'grid'),
}
