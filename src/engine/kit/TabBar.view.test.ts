/*
 * Checks which tab stays chosen when the data change and how far the scroller moves to show it,
 * using tabs of fixed width so that positions can be reckoned.
 */
import { beforeEach, expect, test } from 'vitest'
import { Rect } from '../display/Rect'
import { openStage, type TestStage } from '../testing'
import { ListItem } from './ListItem'
import { Scroller } from './Scroller'
import { TabBar } from './TabBar'

class Tab extends ListItem {
  readonly face = this.addChild(Object.assign(new Rect(), { width: 92, height: 50 }))
}

let view: TestStage

beforeEach(async () => {
  view = await openStage(1280)
})

/** Tabs 100 apart in a window of 400. */
function open(data: unknown[]): TabBar {
  const bar = Object.assign(new TabBar(), { renderer: Tab, data })
  const scroller = Object.assign(new Scroller(), { axis: 'horizontal', width: 400 })
  scroller.addChild(bar)
  view.stage.addChild(scroller)
  view.step(500)
  return bar
}

test('one tab is always chosen: the same record, else the same place, else the last', () => {
  const bar = open(['a', 'b', 'c', 'd'])
  expect(bar.selectedItem).toBe('a')
  bar.selectedIndex = 2
  bar.data = ['x', 'c']
  expect(bar.selectedItem).toBe('c')
  bar.data = ['p', 'q', 'r']
  // 'c' is gone, so its place, 1, decides; with one record left, that is cut to 0.
  expect(bar.selectedItem).toBe('q')
  bar.data = ['s']
  expect(bar.selectedItem).toBe('s')
})

test('the chosen tab comes into view, and a refill leaves the bar where the player moved it', () => {
  const bar = open([...'abcdefghij'])
  const choose = (index: number) => {
    bar.selectedIndex = index
    view.step()
    view.step(500)
    return Math.round(bar.scroller?.scrollH ?? 0)
  }
  // Tab 5 is centred: 500 + (92 - 400) / 2 = 346. Tab 6 already shows there. Tab 9 would need 746,
  // but the end is 992 - 400 = 592.
  expect([5, 6, 9].map(choose)).toEqual([346, 346, 592])
  Object.assign(bar.scroller ?? {}, { scrollH: 100 })
  bar.data = [...'abcdefghij']
  expect(choose(9)).toBe(100)
})
