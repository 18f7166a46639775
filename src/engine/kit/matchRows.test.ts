/*
 * Letters stand for records, and each expected number is the shown row taken in that place. In
 * "bcx" the x finds row 2 taken by c, so it gets row 0, left by a.
 */
import { expect, test } from 'vitest'
import { matchRows } from './matchRows'

test.each([
  ['the same records keep their rows', 'abc', 'abc', [0, 1, 2]],
  ['rows follow their records', 'abc', 'cab', [2, 0, 1]],
  ['an inserted record takes no row of another', 'abc', 'xabc', [-1, 0, 1, 2]],
  ['new records take the rows in their place', 'abc', 'xyz', [0, 1, 2]],
  ['a new one takes the place of the one that went', 'abc', 'axc', [0, 1, 2]],
  ['or the row of one that went elsewhere', 'abc', 'bcx', [1, 2, 0]],
  ['equal records get a row each', 'aab', 'aaaa', [0, 1, 2, -1]],
])('%s', (_, shown, wanted, expected) => {
  expect(matchRows([...shown], [...wanted])).toEqual(expected)
})
