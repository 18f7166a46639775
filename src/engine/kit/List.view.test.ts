/*
 * Runs a list in a scroller on a test stage and reads from one log what its rows and listeners
 * did, in order. Rows write each drawing and each removal into it, and drawn empties it while
 * reading, so what one step leaves unread turns up in the next comparison. The selection tests
 * send taps straight to a row; the last two press with a finger and move time, because there the
 * moment of the tap decides.
 */
import { beforeEach, expect, test } from 'vitest'
import { dispatch } from '../display/dispatch'
import { Rect } from '../display/Rect'
import type { Stage } from '../display/Stage'
import { TouchEvent } from '../display/TouchEvent'
import { finger, openStage, tap as press, type TestStage } from '../testing'
import { Label } from '../text/Label'
import { Button } from './Button'
import { List } from './List'
import type { ListEvent } from './ListEvent'
import { ListItem } from './ListItem'
import { Scroller } from './Scroller'

interface Entry {
  name: string
  height?: number
}

let log: string[] = []
let view: TestStage
let stage: Stage

/** Writes down what it draws; rows are 100 high unless their record says otherwise. */
class Row extends ListItem<Entry> {
  readonly box = this.addChild(Object.assign(new Rect(), { color: 0xffffff, width: 700 }))
  protected override dataChanged(): void {
    log.push(`${this.itemIndex}${this.data?.name}`)
    this.box.height = this.data?.height ?? 100
  }
  protected override onRemoved(): void {
    // A row that left the stage would show here, so a log without it proves that the rows were
    // kept.
    log.push(`gone ${this.data?.name}`)
  }
}

/**
 * New objects with each call: two records of the same name are still different ones to the list.
 */
const entries = (names: string): Entry[] => [...names].map((name) => ({ name }))

function open(prepare: (list: List<Entry>) => void = () => {}): List<Entry> {
  const list = new List<Entry>()
  list.renderer = Row
  prepare(list)
  const scroller = Object.assign(new Scroller(), { width: 700, height: 250 })
  scroller.addChild(list)
  stage.addChild(scroller)
  return list
}

const drawn = () => log.splice(0).join(' ')
/**
 * Rows that are not needed stay among the children unseen, so only visible ones count.
 */
const shown = (list: List<Entry>) =>
  list.children
    .filter((row) => row.visible)
    .map((row) => `${(row as Row).data?.name}${row.y}`)
    .join(' ')

beforeEach(async () => {
  view = await openStage(1280)
  stage = view.stage
  log = []
})

test('rows are there when the records are set, and stay on the stage whatever happens to the records', () => {
  const list = open((it) => {
    it.data = entries('abc')
  })
  expect([drawn(), shown(list), list.height]).toEqual(['0a 1b 2c', 'a0 b100 c200', 300])
  const [a, b, c] = list.data
  const row = list.element(1)

  // A new array with the same records still draws each row anew, whereas insert and remove below
  // draw only what has no row yet.
  list.data = [...list.data]
  expect(drawn()).toBe('0a 1b 2c')
  list.insert(0, { name: 'x' })
  expect([drawn(), shown(list)]).toEqual(['0x', 'x0 a100 b200 c300'])
  list.remove(1)
  expect([drawn(), shown(list), list.element(1)]).toEqual(['', 'x0 b100 c200', row])
  Object.assign(b ?? {}, { name: 'B' })
  list.replace(1, b as Entry)
  expect([drawn(), list.element(1)]).toEqual(['1B', row])
  // Two records leave rows over, which wait hidden. The four records after this bring hidden rows
  // back, with no removal in the log.
  list.data = [c, a] as Entry[]
  expect([drawn(), shown(list), list.element(2)]).toEqual(['0c 1a', 'c0 a100', null])
  list.data = entries('pqrs')
  expect([drawn(), shown(list)]).toEqual(['0p 1q 2r 3s', 'p0 q100 r200 s300'])
})

test('another class of rows takes the place of the old one, before or after the records come', () => {
  class Other extends Row {}
  const list = open((it) => {
    // With neither a class nor a skin the list builds nothing, but it keeps the records until a
    // class comes.
    it.renderer = null
    it.data = entries('ab')
  })
  expect(drawn()).toBe('')
  list.renderer = Row
  expect(drawn()).toBe('0a 1b')
  list.renderer = Other
  expect([drawn(), list.element(0)?.constructor]).toEqual(['gone a gone b 0a 1b', Other])
})

const tap = (list: List<Entry>, index: number) => {
  const row = list.element(index)
  // The event starts at the box and rises to the list, which finds the row that contains it; no
  // finger or clock plays a part.
  if (row) dispatch((row as Row).box, new TouchEvent('touchTap'))
}

function follow(list: List<Entry>): void {
  for (const type of ['changing', 'change', 'itemTap'])
    list.on(type, (event: ListEvent<Entry>) => {
      // The choice is written as it reads during the event, which shows that it is already the new
      // one at 'changing'.
      log.push(`${type} ${event.item?.name}${event.itemIndex} of ${list.selectedIndices}`)
    })
}

test('only the player is heard: changing, change, tap; a second tap on the same row is a tap alone', () => {
  const list = open((it) => {
    it.data = entries('abc')
    it.selectedIndex = 2
  })
  expect([list.selectedItem?.name, list.element(2)?.selected]).toEqual(['c', true])
  follow(list)
  drawn()
  list.selectedIndex = 0
  // The names are the same but the objects are new, so the chosen record counts as gone and the
  // choice silently becomes -1.
  list.data = entries('abc')
  expect([drawn(), list.selectedIndex]).toEqual(['0a 1b 2c', -1])
  tap(list, 1)
  expect(drawn()).toBe('changing b1 of 1 change b1 of 1 itemTap b1 of 1')
  expect([0, 1, 2].map((index) => list.element(index)?.selected)).toEqual([false, true, false])
  tap(list, 1)
  expect(drawn()).toBe('itemTap b1 of 1')
})

test('a refused choice goes back, one made by a listener stays; the tap is told anyway', () => {
  const list = open((it) => {
    it.data = entries('abc')
    it.selectedIndex = 0
  })
  follow(list)
  const refuse = (event: ListEvent) => event.prevent()
  list.on('changing', refuse)
  drawn()
  tap(list, 1)
  expect([drawn(), list.selectedIndex]).toEqual(['changing b1 of 1 itemTap b1 of 0', 0])
  list.off('changing', refuse)
  list.on('changing', () => {
    // Now the choice is no longer the one the tap made, so the list leaves it alone and tells no
    // 'change'.
    list.selectedIndex = 2
  })
  tap(list, 1)
  expect([drawn(), list.element(2)?.selected]).toEqual(['changing b1 of 1 itemTap b1 of 2', true])
})

test('several rows can be chosen, and a chosen record stays so wherever it goes', () => {
  const list = open((it) => {
    it.multiple = true
    it.data = entries('abcd')
  })
  // The choice grows to 2, 0, 3; the second tap on 2 takes it off, which leaves 0, 3 in the order
  // of choice.
  for (const index of [2, 0, 3, 2]) tap(list, index)
  expect(list.selectedIndices).toEqual([0, 3])
  list.insert(1, { name: 'x' })
  expect(list.selectedIndices).toEqual([0, 4])
  list.remove(0)
  expect(list.selectedIndices).toEqual([3])
  // The chosen d, last of x b c d, is found again at the front because it is the same object.
  list.data = [...list.data].reverse()
  expect([list.selectedIndices, list.element(0)?.selected]).toEqual([[0], true])
})

test('the scroll position outlives a refill as far as there is something to show, or starts anew', () => {
  const list = open((it) => {
    it.data = entries('abcdefgh')
  })
  const scroller = list.scroller as Scroller
  list.scrollTo(4)
  expect(scroller.scrollV).toBe(400)
  list.data = entries('abcdefg')
  stage.update()
  expect(scroller.scrollV).toBe(400)
  // Five rows end at 500 - 250 = 250, so the position falls back to that; with seven the end was
  // 450 and 400 could stay.
  list.data = entries('abcde')
  stage.update()
  expect(scroller.scrollV).toBe(250)
  list.keepScroll = false
  list.data = entries('abcdefg')
  expect(scroller.scrollV).toBe(0)
})

test('a row that is asked for comes into the window, and no farther', () => {
  const list = open((it) => {
    it.data = entries('abcdefgh')
  })
  const scroller = list.scroller as Scroller
  // Row 4 ends at 500 and needs 500 - 250 = 250. Row 3 is then already in sight and moves nothing.
  // Row 2 starts above a window at 550 and brings it back to 200.
  const at = [1, 4, 3, 7, 2].map((index) => {
    list.bringIntoView(index)
    return scroller.scrollV
  })
  expect(at).toEqual([0, 250, 250, 550, 200])
  list.rewind()
  expect(scroller.scrollV).toBe(0)
})

test('a step after the next drawing runs though nothing changed, and though nobody sees the list', () => {
  const list = open((it) => {
    it.visible = false
    it.onceShown(() => log.push('early'))
  })
  stage.update()
  list.onceShown(() => log.push('late'))
  expect(drawn()).toBe('early')
  stage.update()
  stage.update()
  expect(drawn()).toBe('late')
})

test('rows far outside the window are not drawn, until they come into sight in whatever way', () => {
  const list = open((it) => {
    it.data = entries('abcdefghijklmnop')
  })
  view.step()
  const hidden = () => list.children.map((row) => Number(row.view?.culled)).join('')
  // Rows are drawn up to 200 outside the window: row 4 starts at 400, before 250 + 200 = 450, and
  // row 5 at 500 does not. Scrolled to 800, rows 6 to 12 are drawn.
  expect(hidden()).toBe('0000011111111111')
  list.scrollTo(8)
  expect(hidden()).toBe('1111110000000111')
  list.data = entries('abc')
  view.step()
  expect([hidden().slice(0, 3), view.pixel(350, 10)]).toEqual(['000', [255, 255, 255, 255]])
})

/** Its button does something at once. */
class Deciding extends Row {
  private readonly button = this.addChild(Object.assign(new Button(), { width: 100, height: 100 }))
  private readonly words = this.addChild(new Label())
  constructor() {
    super()
    this.button.on('touchTap', () => log.push(`tapped ${this.data?.name}`))
  }
  protected override dataChanged(): void {
    super.dataChanged()
    this.words.text = this.data?.name
  }
}

test('a row that has slid under the finger takes no tap for a moment; after a turn of the page it does', () => {
  const list = open((made) => {
    made.renderer = Deciding
  })
  const tapped = (y: number): string[] => {
    log = []
    press(50, y)
    return log
  }
  const records = entries('abcd')
  list.data = records
  expect(tapped(50)).toEqual(['tapped a'])
  view.step(100)
  // Now b stands where a was just tapped, and a tap there at once does nothing.
  list.data = records.slice(1)
  expect(tapped(50)).toEqual([])
  view.step(200)
  list.data = entries('cd')
  // After 400 ms in its new place c still takes no tap; after 550 ms it does.
  view.step(400)
  expect(tapped(50)).toEqual([])
  view.step(150)
  expect(tapped(50)).toEqual(['tapped c'])
  expect(tapped(150)).toEqual(['tapped d'])
  list.data = entries('xy')
  expect(tapped(50)).toEqual(['tapped x'])
})

test('a row that shows another record by the time the finger leaves takes no tap', () => {
  const list = open((made) => {
    made.renderer = Deciding
  })
  list.data = entries('abcd')
  finger('down', 50, 150)
  list.data = entries('acd')
  // Clears what the rows wrote while drawing, so that only a tap could be left.
  log = []
  finger('up', 50, 150)
  expect(log).toEqual([])
  view.step(500)
  press(50, 150)
  expect(log).toEqual(['tapped c'])
})
