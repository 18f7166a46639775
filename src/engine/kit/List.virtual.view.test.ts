/*
 * Checks which rows a virtual list builds and where they stand while its scroller moves, jumps, is
 * pulled or gets other records. Row counts instances and draws apart, so a reused row can be told
 * from a new one. Every test starts with open, which puts the list in a 500 px high window, and
 * then compares shown, the two counters and positions.
 */
import { beforeEach, expect, test } from 'vitest'
import { Rect } from '../display/Rect'
import { openStage, pull, type TestStage } from '../testing'
import { List } from './List'
import { ListItem } from './ListItem'
import { TileLayout } from './layouts/TileLayout'
import { Scroller } from './Scroller'

interface Entry {
  height: number
}

let view: TestStage
let made = 0
let drawn = 0

/** As high as its record says. */
class Row extends ListItem<Entry> {
  readonly box = this.addChild(Object.assign(new Rect(), { width: 100 }))
  constructor() {
    super()
    made++
  }
  protected override dataChanged(): void {
    drawn++
    this.box.height = this.data?.height ?? 0
  }
}

beforeEach(async () => {
  view = await openStage(1280)
  // Row counts at module level, so without this a test would go on from the sums of the one
  // before.
  made = drawn = 0
})

const entries = (count: number, height: (index: number) => number) =>
  Array.from({ length: count }, (_, i) => ({ height: height(i) }))

function open(data: Entry[], properties: Partial<List<Entry>> = {}) {
  // The spread comes last, so a test may override the defaults.
  const list = Object.assign(new List<Entry>(), { virtual: true, renderer: Row, data, ...properties })
  const scroller = Object.assign(new Scroller(), { width: 400, height: 500 })
  scroller.addChild(list)
  view.stage.addChild(scroller)
  view.step()
  return { list, scroller }
}

/**
 * Hidden children are left out, and the order of the children is checked along with their indexes.
 */
const shown = ({ children }: List<Entry>) => children.filter((row) => row.visible).map((row) => (row as Row).itemIndex)

test('only the rows in sight exist, and they are used again as the list moves', () => {
  const { list, scroller } = open(entries(5000, () => 100))
  expect([shown(list), made, drawn, list.height]).toEqual([[0, 1, 2, 3, 4, 5], 6, 6, 500_000])
  for (let place = 0; place < 5000; place += 50) scroller.scrollV = place
  // Each of the rows 0 to 54 was drawn once, by the same six instances.
  expect([shown(list), made, drawn]).toEqual([[49, 50, 51, 52, 53, 54], 6, 55])
  list.scrollTo(4998)
  // The content ends at 500,000, so the window stops at 499,500 and row 4998 cannot reach its top.
  expect([shown(list), made]).toEqual([[4995, 4996, 4997, 4998, 4999], 6])
  expect([list.element(4996)?.y, list.element(0)]).toEqual([499_600, null])
})

test('after a jump the same rows stand at their new places', () => {
  const { list } = open(entries(100, () => 100))
  list.scrollTo(50)
  expect(list.element(50)?.y).toBe(5000)
})

test('rows of unforeseen heights do not jump under a finger that pulls them down', () => {
  // Heights run from 60 to 139 with no simple order.
  const { list } = open(entries(300, (i) => 60 + ((i * 37) % 80)))
  list.scrollTo(200)
  for (let i = 0; i < 8; i++) {
    view.step()
    const row = list.element(shown(list)[1] ?? 0)
    const before = row?.toStage(0, 0).y ?? 0
    pull(200, 100, 200, 400, 1000)
    expect(row?.toStage(0, 0).y).toBeCloseTo(before + 300)
    // Ends the throw that the pull leaves behind, so the next round measures from rest.
    list.scroller?.stop()
  }
})

test('a refill shows the new records where the list stands, and fewer of them from their end', () => {
  const { list, scroller } = open(entries(100, () => 100))
  list.scrollTo(50)
  list.data = entries(80, () => 100)
  view.step()
  expect([shown(list)[0], scroller.scrollV]).toEqual([50, 5000])
  list.data = entries(7, () => 100)
  view.step()
  // Seven rows are 700 high, which leaves 200 to scroll: 5000 is cut to that.
  expect([shown(list), scroller.scrollV]).toEqual([[2, 3, 4, 5, 6], 200])
  list.data = []
  view.step()
  expect([shown(list), scroller.scrollV]).toEqual([[], 0])
  list.data = entries(3, () => 100)
  view.step()
  expect([shown(list), made]).toEqual([[0, 1, 2], 6])
})

test('a grid builds whole lines', () => {
  const layout = Object.assign(new TileLayout(), { columns: 3, gapX: 10, gapY: 20 })
  const { list, scroller } = open(
    entries(1000, () => 100),
    { layout },
  )
  // Lines stand 120 apart, so five begin above 500, and 1000 cells need 334 lines, the last
  // without a gap.
  expect([shown(list).length, list.height]).toEqual([15, 334 * 120 - 20])
  scroller.scrollV = 1300
  expect([shown(list)[0], list.element(31)?.x, list.element(31)?.y]).toEqual([30, 110, 1200])
})
