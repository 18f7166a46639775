/*
 * Checks how pack prices are read, how a reply is merged with the pack rows, and how odds are
 * written.
 */
import { expect, test } from 'vitest'
import { odds_text } from './odds'
import { type PackRow, pack_price, pack_states } from './packs'

// Tenths are cut, so 999 of 1000 gives 9; 3 of 60 would give 0 and is raised to 1.
test.for([
  ['60|6', 6, 60, 1],
  ['680|1980', 680, 1980, 3],
  ['999|1000', 999, 1000, 9],
  ['3|60', 3, 60, 1],
  ['30|30', 30, 30, 0],
  [30, 30, 30, 0],
  ['', 0, 0, 0],
] as const)('of the price "%s" %i is paid', ([price, paid, list, discount]) => {
  expect(pack_price(price)).toEqual({ paid, list, discount })
})

test('every pack has a state with all its slots, whatever the reply leaves out', () => {
  const rows = [
    { id: 1, type: 1, award_pool_num: 2, buy_type: 1 },
    { id: 2, type: 1, award_pool_num: 0, buy_type: 0 },
    { id: 3, type: 2, buy_type: 0, award_pool1: '4#1#1', award_pool3: '4#1#1' },
  ] as Partial<PackRow>[] as PackRow[]
  const states = pack_states([{ gift_id: '1', gift_select: [0], buy_num: '2' }], rows)
  expect(states[1]).toEqual({ gift_id: 1, gift_select: [0, -1], buy_num: 2, buy_type: 1 })
  // Type 1 with a pool number of 0 falls back to three slots; another type has none unless a
  // counter is passed in.
  expect([states[2]?.gift_select, states[3]?.gift_select]).toEqual([[-1, -1, -1], []])
  expect(pack_states(undefined, rows, () => 1)[3]?.gift_select).toEqual([-1])
})

// Below 1% two significant digits are kept: 1 in 30000 is 0.0033%.
test.for([
  [1, 2, '33.33%'],
  [1, 39, '2.5%'],
  [1, 29_999, '0.0033%'],
  [0, 5, '0%'],
  [0, 0, '—'],
] as const)('the odds of %i against %i are %s', ([rate, rest, text]) => {
  expect(odds_text([{ rate }], [{ rate }, { rate: rest }])).toBe(text)
})
