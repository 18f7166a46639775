/*
 * Steps count from `min`, not from 0: 6 by 4 from 1 rounds to one step, 5.
 */
import { expect, test } from 'vitest'
import { snap } from './snap'

test.each([
  [3.4, 1, 10, 1, 3],
  [-5, 1, 10, 1, 1],
  [50, 1, 10, 1, 10],
  [6, 1, 10, 4, 5],
  [9.9, 1, 10, 4, 9],
  [10, 1, 10, 4, 10],
  [5, 0, 0, 1, 0],
  [5, 1, 0, 1, 0],
  [Number.NaN, 2, 9, 1, 2],
])('%d between %d and %d by %d is %d', (value, min, max, step, expected) => {
  expect(snap(value, min, max, step)).toBe(expected)
})
