/*
 * Tests `tier_of` at the edges: a value equal to a bound leaves that row with `below` but stays in
 * it with `to`.
 */
import { expect, test } from 'vitest'
import { tier_of } from './tier_of'

const TIERS = [{ bound: 10 }, { bound: 20 }]

test.for([
  [9, 10, 10],
  [10, 20, 10],
  [20, undefined, 20],
  [21, undefined, undefined],
])('%i is in the range below %i, and in the one that ends with %i', ([value = 0, below, to]) => {
  expect([tier_of(TIERS, value, { below: 'bound' })?.bound, tier_of(TIERS, value, { to: 'bound' })?.bound]).toEqual([
    below,
    to,
  ])
})
