/*
 * Compares merge_plan with results worked out by hand, one test to a row.
 */
import { expect, test } from 'vitest'
import { silver } from '#core/growth/cost'
import { merge_plan } from './merging'

// In the first row, four of quality 1 make two of quality 2. With the one she had that is three,
// which make one of quality 3 and leave one. Silver: 2 * 2 * 100 + 1 * 4 * 100 = 800.
test.each([
  // Type, what she has by quality > made, gained, left, silver
  ['two steps', 1, { 1: 4, 2: 1 }, { 2: 2, 3: 1 }, { 3: 1 }, { 2: 1, 3: 1 }, 800],
  ['an odd one stays', 1, { 1: 3, 2: 2 }, { 2: 1, 3: 1 }, { 3: 1 }, { 1: 1, 2: 1, 3: 1 }, 600],
  ['special ones end at ten', 5, { 9: 4, 10: 3 }, { 10: 2 }, {}, { 10: 5 }, 102_400],
  ['others go on to twenty', 1, { 9: 4, 10: 1 }, { 10: 2, 11: 1 }, { 11: 1 }, { 10: 1, 11: 1 }, 204_800],
  ['nothing to merge', 6, { 1: 1, 10: 9 }, {}, {}, { 1: 1, 10: 9 }, 0],
])('one key merges a whole type: %s', (_, type, has, made, gained, left, price) => {
  const owned: Record<number, number> = has
  const plan = merge_plan(type, (quality) => owned[quality] ?? 0)
  expect(plan.made).toEqual(made)
  expect(plan.left).toEqual(left)
  expect(plan.price).toEqual(silver(price))
  // Those that she had before are no gain.
  expect(plan.gained).toEqual(gained)
})
