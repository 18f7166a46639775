/*
 * Draws a bar of 400 by 100 and reads from its pixels how far it is filled, at once, during a
 * slide and in each direction.
 */
import { beforeEach, expect, test } from 'vitest'
import { Rect } from '../display/Rect'
import { defineSkin } from '../skin/registry'
import { openStage, type TestStage } from '../testing'
import { ProgressBar } from './ProgressBar'

const skin = defineSkin(
  { name: 'TestBar', children: [{ type: 'Rect', id: 'fill', set: { color: 0xffffff, width: 400, height: 100 } }] },
  () => ({ Rect }),
)

let view: TestStage

beforeEach(async () => {
  view = await openStage(1280, 1)
})

const open = (properties: Partial<ProgressBar>) =>
  view.stage.addChild(Object.assign(new ProgressBar(), { skin, ...properties }))

/** Where along the middle it is filled. */
function filled(down = false): number[] {
  // Samples lie 50 apart across or 12.5 down, shifted by 5 so that none falls on the edge of a
  // fill in these tests.
  const lit = (at: number) => (down ? view.pixel(200, at) : view.pixel(at, 50))[0] > 0
  return [...Array(8).keys()].map((i) => i * (down ? 12.5 : 50) + 5).filter(lit)
}

test('the first value is there at once, the next ones are reached in their time', () => {
  const bar = open({ value: 50 })
  expect(filled()).toEqual([5, 55, 105, 155])
  bar.value = 100
  view.step(100)
  expect(filled().length).toBeLessThan(8)
  // Together with the 100 before, this makes the 400 ms of the default slideDuration.
  view.step(300)
  expect(filled().length).toBe(8)
  bar.slideDuration = 0
  bar.value = -20
  expect([bar.value, filled()]).toEqual([0, []])
})

test.each<[ProgressBar['direction'], number[]]>([
  ['right', [5]],
  ['left', [355]],
  ['down', [5, 17.5]],
  ['up', [80, 92.5]],
])('it grows to the %s', (direction, expected) => {
  // Across, 1 of 8 fills 50 px and lights one sample; upright, 2 of 8 fill 25 px and light two.
  open({ direction, max: 8, value: direction === 'left' || direction === 'right' ? 1 : 2 })
  expect(filled(direction === 'up' || direction === 'down')).toEqual(expected)
})
