/*
 * Pins how condition texts are judged against named variables, a single number and a list of rows.
 */
import { expect, test } from 'vitest'
import { comparator } from './comparator'

// The text '9' fails `a<10` because two texts compare character by character; a missing `b`
// becomes NaN, which equals nothing, so `b!=3` holds.
test.each([
  ['a>=1&b<2', { a: 2, b: 1 }, true],
  ['a>=1&b<2', { a: 1, b: 3 }, false],
  ['a<10', { a: 9 }, true],
  ['a<10', { a: '9' }, false],
  ['a=3', { a: 3 }, true],
  ['a!=3', { a: 3 }, false],
  ['5>3', {}, true],
  ['b>3', { a: 5 }, false],
  ['b!=3', { a: 5 }, true],
  ['a<=0', { a: 0 }, false],
  ['a', { a: 1 }, false],
])('%s of %o: %s', (condition, variables, result) => {
  expect(comparator.compare2(condition, variables)).toBe(result)
})

test.each([
  [7, 'odd', true],
  [8, 'even', true],
  [8, 'odd', false],
  [5, '>=5', true],
  [6, '>3&<8', true],
  [8, '>3&<8', false],
  [4, '4', true],
])('%i meets %s: %s', (value, condition, result) => {
  expect(comparator.compare_ns(value, condition)).toBe(result)
})

// Levels 1 and 5 match, so -1 picks 5, the highest only because the rows ascend.
test('the row of a level', () => {
  const rows = [1, 5, 10].map((level) => ({ level }))
  expect(comparator.search_list2(rows, 'level<=7', { index: -1 })).toBe(rows[1])
  expect([comparator.search_list2(rows, 'level<=7'), comparator.search_list2(rows, 'level>10')]).toEqual([
    ...[rows[0], undefined],
  ])
})
