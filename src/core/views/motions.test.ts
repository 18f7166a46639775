/*
 * Runs each ready-made movement on a plain object and checks where it stands after a given time.
 * The clock is put in manual mode first, so that only `step` moves time on.
 */
import { beforeEach, expect, test } from 'vitest'
import { tween_type } from '#core/names/views'
import { clock } from '#engine/clock'
import { type MotionOptions, move } from './motions'

const { breath, breath_effect, customize } = tween_type

beforeEach(() => clock.manual())

/** A node of 100 x 200 whose feet stand at 500. */
const figure = () => ({ x: 50, y: 300, width: 100, height: 200, scaleX: 1, scaleY: 1, rotation: 0, alpha: 1 })

// The patrol's leg lasts 3 * 5 * 10 = 150 ms, so at 150 it stands at 50 + 10 = 60 and has just
// turned. The pulse begins with scales 0.9 and 0.8: x = 50 + 100 * 0.1 / 2 = 55, y = 300 + 200 *
// 0.2 = 340.
test.each<[string, MotionOptions, number, Partial<ReturnType<typeof figure>>]>([
  ['flashes', { type: customize, param: { type: 'FLASH' } }, 600, { alpha: 1 }],
  ['shakes back to its place', { type: customize, param: { type: 'SHAKE' } }, 400, { x: 50 }],
  ['swings back upright', { type: customize, param: { type: 'SWING' } }, 400, { rotation: 0 }],
  ['appears as far as it is told', { type: customize, param: { type: 'FADEIN', al: 0.5 } }, 600, { alpha: 0.5 }],
  ['patrols', { type: customize, param: { type: 'xunluo', ss: 10, st: 5 } }, 150, { x: 60, scaleX: -1 }],
  ['does nothing by an unknown name', { type: customize, param: { type: 'DANCE' } }, 100, figure()],
  ['breathes in, on its feet', { type: breath }, 0, { y: 298, scaleY: 1.01 }],
  ['and out', { type: breath }, 1500, { y: 300, scaleY: 1 }],
  ['pulses around the middle of its feet', { type: breath_effect, param: { sy: 0.9, sx2: 0.8 } }, 0, { x: 55, y: 340 }],
])('a figure %s', (_, options, ms, expected) => {
  const target = figure()
  move(target, options)
  clock.step(ms)
  // Only the listed properties are compared, so a row says nothing about the others.
  for (const [key, value] of Object.entries(expected)) expect(target[key as 'x'], key).toBeCloseTo(value, 5)
})
