/*
 * Drives scrollers on a test stage with simulated fingers and a clock moved by hand, then checks
 * where the content came to lie and what was told. Before each test the stage is opened again and
 * `log` emptied; `open` attaches the listeners that fill it, with 'tap' from the sheet and 'Start'
 * or 'End' from the scroller. Throws, returns and tweens advance only as the clock is stepped, so
 * the order of pulls, steps and expectations is part of each test.
 */
import { beforeEach, expect, test } from 'vitest'
import { clock } from '../clock'
import type { DisplayNode } from '../display/DisplayNode'
import { Group } from '../display/Group'
import { Rect } from '../display/Rect'
import type { Stage } from '../display/Stage'
import { tween } from '../motion/tween'
import { finger, openStage, pull, type TestStage, tap } from '../testing'
import { LayoutBase, type Viewport } from './layouts/LayoutBase'
import { Scroller } from './Scroller'

let view: TestStage
let stage: Stage
let log: string[]

beforeEach(async () => {
  view = await openStage(1280)
  stage = view.stage
  log = []
})

/** A window of 400 by 300 on a blue sheet that writes down its taps. */
function open(width: number, height: number, set: Partial<Scroller> = {}, parent: DisplayNode = stage): Scroller {
  // `set` comes last, so that a test can replace the height of 300, even by NaN.
  const scroller = Object.assign(new Scroller(), { width: 400, height: 300, ...set })
  const sheet = scroller.addChild(Object.assign(new Rect(), { color: 0x0000ff, width, height }))
  sheet.on('touchTap', () => log.push('tap'))
  // Cutting the six letters of 'change' leaves 'Start' or 'End'.
  for (const type of ['changeStart', 'changeEnd']) scroller.on(type, () => log.push(type.slice(6)))
  parent.addChild(scroller)
  stage.update()
  return scroller
}

const places = (...scrollers: Scroller[]) => scrollers.map((each) => Math.round(each.scrollV)).join(' ')

test('a drag moves the content instead of tapping it, flies on and comes to rest', () => {
  const scroller = open(400, 5000)
  let steps = 0
  scroller.on('change', () => steps++)
  pull(200, 250, 200, 50, 100)
  expect([log, places(scroller)]).toEqual([['Start'], '200'])
  clock.step(5000)
  expect([log, scroller.scrollV > 800, steps > 50]).toEqual([['Start', 'End'], true, true])
  tap(200, 100)
  expect(log).toEqual(['Start', 'End', 'tap'])
})

test('a finger on a flying list stops it and does nothing else', () => {
  const scroller = open(400, 5000)
  pull(200, 250, 200, 50, 100)
  clock.step(100)
  const place = scroller.scrollV
  finger('down', 200, 100)
  clock.step(500)
  // 'End' is still missing here: it waits until the resting finger lifts.
  expect([scroller.scrollV, log]).toEqual([place, ['Start']])
  finger('up', 200, 100)
  clock.step(100)
  expect(log).toEqual(['Start', 'End'])
})

test('pulled beyond its end it follows at half speed and comes back, also when caught on the way', () => {
  const scroller = open(400, 1000)
  // At the top already, the finger pulls 200 further down; half of that gives -100.
  pull(200, 50, 200, 250, 1000)
  expect(places(scroller)).toBe('-100')
  clock.step(50)
  // This touch catches the content on its way back. It must neither strand it there nor count as a
  // tap or a second start.
  tap(200, 100)
  clock.step(1000)
  expect([scroller.scrollV, log]).toEqual([0, ['Start', 'End']])
})

test('code puts the content anywhere, at once or by a tween, also where fingers may not', () => {
  const scroller = open(400, 1000, { enabled: false })
  scroller.scrollV = -186
  view.step(500)
  expect(scroller.scrollV).toBe(-186)
  tween(scroller).to({ scrollV: 900 }, 300)
  clock.step(150)
  // Halfway through the tween: -186 + (900 + 186) / 2 = 357.
  expect(places(scroller)).toBe('357')
  view.step(200)
  pull(200, 250, 200, 50)
  // Fingers could reach only 1000 - 300 = 700. At 900 the last 100 of the sheet remain, so the
  // window is blue at 50 and empty at 150.
  expect([scroller.scrollV, log, view.pixel(200, 50)[2], view.pixel(200, 150)[2]]).toEqual([900, [], 255, 0])
})

test('code stops a throw: the end is told', () => {
  const scroller = open(400, 5000)
  pull(200, 250, 200, 50, 100)
  scroller.stop()
  clock.step(500)
  expect([places(scroller), log]).toEqual(['200', ['Start', 'End']])
})

test('of scrollers inside each other the innermost that can go that way moves', () => {
  const page = Object.assign(new Group(), { width: 400, height: 2000 })
  const outer = Object.assign(new Scroller(), { width: 400, height: 600 })
  outer.addChild(page)
  stage.addChild(outer)
  const strip = open(900, 100, { axis: 'horizontal', height: 100 }, page)
  const inner = open(400, 500, { y: 100 }, page)
  pull(300, 50, 100, 50, 1000)
  expect([Math.round(strip.scrollH), places(outer, inner)]).toEqual([200, '0 0'])
  // Mostly upwards, by 60: the strip only goes sideways, so the page around it moves.
  pull(300, 80, 290, 20, 1000)
  expect([Math.round(strip.scrollH), places(outer, inner)]).toEqual([200, '60 0'])
  outer.scrollV = 0
  pull(200, 350, 200, 150, 1000)
  expect(places(outer, inner)).toBe('0 200')
  // The inner one is at its end, 500 - 300 = 200, and passes this pull to the outer one.
  pull(200, 350, 200, 250, 1000)
  expect(places(outer, inner)).toBe('100 200')
  outer.scrollV = 0
  inner.scrollV = 0
  // Both are at their start and neither can go that way, so the innermost gives: 100 at half speed
  // is -50.
  pull(200, 150, 200, 250, 1000)
  expect(places(outer, inner)).toBe('0 -50')
})

test('a map moves both ways at once', () => {
  const scroller = open(900, 900, { axis: 'both' })
  pull(300, 250, 200, 200, 1000)
  expect([Math.round(scroller.scrollH), places(scroller)]).toEqual([100, '50'])
})

test('it is as high as its content, up to a limit, and shows and feels nothing beyond its window', () => {
  // With NaN as height the content decides: 200 fits, while 500 is cut to 320 and leaves 180 to
  // scroll.
  const scroller = open(400, 200, { height: Number.NaN, maxHeight: 320 })
  expect([scroller.height, scroller.endV]).toEqual([200, 0])
  Object.assign(scroller.content ?? {}, { height: 500 })
  expect([scroller.height, scroller.endV]).toEqual([320, 180])
  expect([view.pixel(200, 300)[2], view.pixel(200, 340)[2]]).toEqual([255, 0])
  tap(200, 340)
  expect(log).toEqual([])
})

/** Keeps its one element in the middle of the window. */
class Pinned extends LayoutBase {
  override followsScroll = true
  protected override layOut([element]: readonly DisplayNode[], { scrollV, boxHeight }: Viewport) {
    // The group sits directly in the scroller, so the viewport is the scroller's. At 500 this
    // gives 500 + (300 - 100) / 2 = 600.
    if (element) element.y = scrollV + (boxHeight - element.height) / 2
    return { width: 400, height: boxHeight + 1700 }
  }
}

test('a layout that asks for it sees each step of the scroll', () => {
  const scroller = Object.assign(new Scroller(), { width: 400, height: 300 })
  const group = Object.assign(new Group(), { layout: new Pinned() })
  const element = group.addChild(Object.assign(new Rect(), { width: 100, height: 100 }))
  scroller.addChild(group)
  stage.addChild(scroller)
  expect([element.y, scroller.endV]).toEqual([100, 1700])
  scroller.scrollV = 500
  expect(element.y).toBe(600)
  pull(200, 250, 200, 150, 1000)
  // The pull adds 100 to the scroll and to `y` alike, so on the stage the element has not moved.
  expect(element.toStage(0, 0).y).toBe(100)
})
