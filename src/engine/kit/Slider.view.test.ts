/*
 * Tests a slider with a bar, a knob and two buttons inside a scroller that could take the same
 * drags. `open` builds that nest and writes each change as the new value, and each push past an
 * end as 'limit', into `log`. Holding a button depends on the clock, so the tests step it between
 * a finger's down and up.
 */
import { beforeEach, expect, test } from 'vitest'
import { app } from '../app'
import { clock } from '../clock'
import { Group } from '../display/Group'
import { Rect } from '../display/Rect'
import type { Stage } from '../display/Stage'
import { defineSkin } from '../skin/registry'
import { drag, finger, openStage, tap } from '../testing'
import { Button } from './Button'
import { ProgressBar } from './ProgressBar'
import { Scroller } from './Scroller'
import { Slider } from './Slider'

/**
 * The keys are the `type` names that the skin's children use.
 */
const needed = () => ({ Button, ProgressBar, Rect })
const button = { width: 60, height: 60 }
/** The middle of the knob goes from 100 to 500. */
const skin = defineSkin(
  {
    name: 'TestSlider',
    set: { width: 600, height: 60 },
    children: [
      { type: 'ProgressBar', id: 'bar', set: { left: 80, right: 80, height: 60 } },
      { type: 'Rect', id: 'knob', set: { width: 40, height: 40 } },
      { type: 'Button', id: 'minus', set: button },
      { type: 'Button', id: 'plus', set: { ...button, right: 0 } },
    ],
  },
  needed,
)

let stage: Stage
let log: string[]

beforeEach(async () => {
  stage = (await openStage(1280)).stage
  log = []
})

function open(properties: Partial<Slider>): Slider {
  const slider = Object.assign(new Slider(), { skin, ...properties })
  slider.on('change', () => log.push(`${slider.value}`))
  slider.on('limit', () => log.push('limit'))
  // It has 300 to scroll both ways, so a drag that the slider did not claim would move it.
  const scroller = Object.assign(new Scroller(), { axis: 'both', width: 600, height: 600 })
  scroller.addChild(Object.assign(new Group(), { width: 900, height: 900 })).addChild(slider)
  stage.addChild(scroller)
  stage.update()
  return slider
}

test('the knob follows the finger in whole steps, and the scroller around it stays', () => {
  const slider = open({ min: 1, max: 5, value: 2 })
  expect((slider.knob?.x ?? 0) + 20).toBe(200)
  drag(200, 30, 410, 30, 100)
  // The knob's middle covers 400 for four steps: 1 + (410 - 100) / 400 * 4 = 4.1, which snaps to
  // 4.
  expect([log.at(-1), slider.value, slider.parent?.x]).toEqual(['4', 4, 0])
  drag(400, 30, 900, 30, 100)
  expect([log.join(' '), (slider.knob?.x ?? 0) + 20]).toEqual(['3 4 5', 500])
  tap(110, 30)
  expect([slider.value, slider.bar?.value]).toEqual([1, 0])
})

test('buttons step once a tap and go on while held, until the end', () => {
  open({ min: 0, max: 8, value: 0 })
  tap(570, 30)
  expect(log).toEqual(['1'])
  finger('down', 570, 30)
  clock.step(390)
  expect(log).toEqual(['1'])
  // Now 700 ms after the touch: steps came at 400, 500, 600 and 700.
  clock.step(310)
  expect(log).toEqual(['1', '2', '3', '4', '5'])
  clock.step(1000)
  finger('up', 570, 30)
  // The first push that fails tells 'limit' once and ends the repeating, though the finger stays
  // down.
  expect(log.slice(5)).toEqual(['6', '7', '8', 'limit'])
  tap(570, 30)
  expect(log.slice(9)).toEqual(['limit'])
})

test('a short tap is one step, also when a late frame makes it seem to rest', () => {
  const slider = open({ min: 0, max: 8, value: 2 })
  app.touch.begin(1, 570, 30, 1000)
  clock.step(700)
  // By the touch's own times it lasted 70 ms, but the clock ran 700 and made four steps, from 2 to
  // 6. Lifting takes back all but one: 6 - 3 = 3.
  app.touch.end(1, 570, 30, 1070)
  expect(slider.value).toBe(3)
})

test('of two fingers on a button each steps once, and nothing goes on when both have left', () => {
  open({ min: 0, max: 8, value: 0 })
  for (const way of ['down', 'up'] as const) for (const id of [1, 2]) finger(way, 570, 30, id)
  clock.step(2000)
  expect(log).toEqual(['1', '2'])
})

test('a thumb that taps while the other one rests adds one step, and none comes when that one leaves', () => {
  const slider = open({ min: 0, max: 50, value: 0 })
  finger('down', 570, 30, 1)
  clock.step(500)
  // Steps at 400 and 500 ms make 2; the second finger's tap makes 3, and the first one's lift adds
  // nothing.
  const rested = slider.value
  finger('down', 570, 30, 2)
  finger('up', 570, 30, 2)
  finger('up', 570, 30, 1)
  clock.step(1000)
  expect([rested, slider.value]).toEqual([2, 3])
})

test('a range without values has nothing to choose; one that shrinks takes the value along', () => {
  const slider = open({ min: 1, max: 10, value: 8 })
  slider.max = 5
  slider.max = 10
  // Shrinking to 5 really changed the value, so widening the range does not bring back 8.
  expect(slider.value).toBe(5)
  slider.max = 0
  expect([slider.value, slider.empty]).toEqual([0, true])
  for (const x of [30, 300, 570]) tap(x, 30)
  drag(200, 30, 410, 30, 100)
  // The value 0 lies below `min` once the range has values again, so it becomes 1, silently.
  slider.max = 10
  slider.enabled = false
  for (const x of [30, 300, 570]) tap(x, 30)
  expect([log, slider.value]).toEqual([[], 1])
})
