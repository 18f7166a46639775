/*
 * Checks with a small record of two waves that damage is split by wave.
 */
import { expect, test } from 'vitest'
import { fighters_in } from './battle_units'

test('the second of three teams has done only what it did itself', () => {
  const [first, second] = [101, 102].map((mid) => ({ hero_data: { 1: { 1: { mid } }, 2: { 1: { mid: 103 } } } }))
  const detail = {
    ...first,
    waves_info: [second],
    log_info: [{ damage_info: { 1: 900, '-1': 50 } }, { damage_info: { 1: 1000, '-1': 50 } }],
  }
  // The stored damage runs on: 1000 - 900 leaves 100, and 50 - 50 leaves 0.
  const done = [0, 1].map((wave) => ([1, 2] as const).map((camp) => fighters_in(detail, wave, camp).heroes[0]?.damage))
  expect(done).toEqual([
    [900, 50],
    [100, 0],
  ])
})
