/*
 * Checks when the ranking passes from one period to the next.
 */
import { expect, test } from 'vitest'
import { period_of } from './rules'

// Period 1 ends at 259,200 but counts until 277,200, five hours later: 270,000 is still in it,
// 280,000 is not.
test.each([
  [10_000, 1],
  [100_000, 1],
  [270_000, 1],
  [280_000, 2],
  [530_000, 2],
])('%i seconds after the start the ranking is in its period %i', (elapsed, number) => {
  expect(period_of(elapsed)).toEqual({ number, end: number * 259_200 })
})
