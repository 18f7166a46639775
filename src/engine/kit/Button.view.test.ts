/*
 * Runs buttons on a drawn test stage with a clock moved by hand, and judges them by pixels and by
 * one tap counter. Each test opens its button over a sheet that fills the stage, so the counter
 * tells who got a tap: 1 for the button, 100 for the sheet, 0 for nobody. The later tests change
 * the words on a button between or during taps, to see which changes make a tap void.
 */
import { beforeEach, expect, test } from 'vitest'
import { clock } from '../clock'
import { Rect } from '../display/Rect'
import type { Stage } from '../display/Stage'
import { drag, finger, openStage, type TestStage, tap } from '../testing'
import { Label } from '../text/Label'
import { Button } from './Button'
import { Toggle } from './Toggle'

let view: TestStage
let stage: Stage
let taps = 0

beforeEach(async () => {
  view = await openStage(1280, 1)
  stage = view.stage
  taps = 0
})

/** A white button of 200 by 100 at 100, 100. */
function open<T extends Button>(button: T, properties: Partial<Button> = {}): T {
  const sheet = stage.addChild(Object.assign(new Rect(), { width: 720, height: 1280 }))
  sheet.on('touchTap', () => (taps += 100))
  button.addChild(Object.assign(new Rect(), { color: 0xffffff, width: 100, height: 100 }))
  // The two parts meet at 200 on the stage, so a drag from 180 to 220 begins on one and ends on
  // the other.
  button.addChild(Object.assign(new Rect(), { color: 0xffffff, x: 100, width: 100, height: 100 }))
  button.on('touchTap', () => taps++)
  return stage.addChild(Object.assign(button, { x: 100, y: 100, ...properties }))
}

test('pressed it goes down 4 and darker, and comes back when the finger lifts or leaves', () => {
  open(new Button())
  // Red just inside the upper edge at 100, in the middle, and just below the lower edge at 200.
  // Pressed, the box spans 104 to 204 and its white is shaded to 0xdb, which is 219.
  const look = () => [view.pixel(150, 101)[0], view.pixel(150, 150)[0], view.pixel(150, 202)[0]]
  expect(look()).toEqual([255, 255, 0])
  finger('down', 150, 150)
  view.step(80)
  expect(look()).toEqual([0, 219, 219])
  finger('up', 150, 150)
  view.step(120)
  expect([look(), taps]).toEqual([[255, 255, 0], 1])
  finger('down', 150, 150)
  finger('move', 600, 600)
  finger('up', 600, 600)
  view.step(120)
  expect([look(), taps]).toEqual([[255, 255, 0], 1])
})

test('it is touched as one: a finger may slide from part to part', () => {
  open(new Button())
  drag(180, 150, 220, 150, 50)
  expect(taps).toBe(1)
})

// The last number is the counter after one tap. The smaller hit area begins at 150 on the stage,
// so 120 misses it and the sheet counts 100; a hitBelow of 28 reaches down to 228 and takes 220.
test.each<[string, Partial<Button>, [number, number], number]>([
  ['greyed it still takes taps', { paint: 1 }, [150, 150], 1],
  ['switched off it keeps them from what lies below', { enabled: false }, [150, 150], 0],
  ['busy it keeps them too', { busy: true }, [150, 150], 0],
  ['its hit area may be smaller', { hitArea: { x: 50, y: 0, width: 150, height: 100 } }, [120, 150], 100],
  ['its hit area may be larger', { hitArea: { x: -40, y: -40, width: 300, height: 200 } }, [70, 70], 1],
  ['a word that hangs below belongs to it', { hitBelow: 28 }, [150, 220], 1],
  ['invisible it lets them through', { visible: false }, [150, 150], 100],
])('%s', (_, properties, [x, y], expected) => {
  open(new Button(), properties)
  tap(x, y)
  expect(taps).toBe(expected)
})

test('a button that leaves while pressed is up when it is shown again', () => {
  const button = open(new Button())
  finger('down', 150, 150)
  view.step(80)
  // Without the reset on removal the button would come back 4 lower, and the pixel at 101 would be
  // dark.
  button.removeSelf()
  finger('up', 150, 150)
  stage.addChild(button)
  clock.step(200)
  expect([view.pixel(150, 101)[0], taps]).toEqual([255, 0])
})

test('a switch turns with each tap and tells so; code turns it silently', () => {
  const toggle = open(new Toggle())
  const heard: boolean[] = []
  toggle.on('change', () => heard.push(toggle.selected))
  tap(150, 150)
  tap(150, 150)
  toggle.selected = true
  toggle.enabled = false
  tap(150, 150)
  // Only the first two taps were told. The third met a switched-off toggle and left it as the code
  // had set it.
  expect([heard, toggle.selected]).toEqual([[true, false], true])
})

const written = (button: Button, text: string): Label => button.addChild(Object.assign(new Label(), { text }))

test('who has pressed what was free does not pay when it has its price by the time the finger leaves', () => {
  const price = written(open(new Button()), '免费')
  finger('down', 150, 150)
  price.text = '10'
  finger('up', 150, 150)
  expect(taps).toBe(0)
  // This press begins when the price is already there, so it counts at once.
  tap(150, 150)
  expect(taps).toBe(1)
})

test.each([
  ['2天0时', '1天23时'],
  ['1天0时', '23:59:59'],
  ['2分钟1秒后', '2分钟后'],
  ['1小时后', '59分钟59秒后'],
  ['9999', '1万'],
])('a clock or a count on the button that goes on from %s to %s under her finger loses no tap', (before, after) => {
  const words = written(open(new Button()), before)
  finger('down', 150, 150)
  words.text = after
  finger('up', 150, 150)
  expect(taps).toBe(1)
})

test.each<[string, (words: Label) => void, number]>([
  ['a count that falls', (words) => (words.text = '2次'), 1],
  ['another offer', (words) => (words.text = '10元宝'), 0],
  ['nothing', () => {}, 1],
])(
  'shortly after an answer has brought %s, one more tap in the same place counts so often: %3$i',
  (_, answer, expected) => {
    const words = written(open(new Button()), '3次')
    tap(150, 150)
    view.step(200)
    answer(words)
    view.step(200)
    // Drops the first tap from the count. The next falls 200 ms after the answer; the last, 600 ms
    // after it, counts in each case.
    taps = 0
    tap(150, 150)
    expect(taps).toBe(expected)
    view.step(400)
    tap(150, 150)
    expect(taps).toBe(expected + 1)
  },
)

test('a switch that says at once what it does next goes on counting; a button that has come under the finger waits', () => {
  const first = open(new Button())
  const words = written(first, '收起')
  first.on('touchTap', () => (words.text = words.text === '收起' ? '展开' : '收起'))
  for (let turn = 0; turn < 3; turn++) {
    tap(150, 150)
    view.step(333)
  }
  expect(taps).toBe(3)
  first.removeSelf()
  written(open(new Button()), '再来十次')
  view.step(333)
  // The new button has been there for 333 ms, the same pause after which the switch's taps
  // counted, and still its first tap is void.
  tap(150, 150)
  expect(taps).toBe(3)
})
