/*
 * Runs repeat_best with a settle that hands back the damage, so a result holds one 5 for each
 * fight.
 */
import { expect, test } from 'vitest'
import { repeat_best } from './repeats'

/** She owns keys for so many fights. */
const fights = (damage: number, left: number, asked: unknown, keys = 9) => {
  const repeated = repeat_best({ damage, left, asked, pay: () => keys-- > 0, settle: (dealt) => dealt })
  return repeated.outcome === 'done' ? repeated.won : repeated.outcome
}

test('she fights as often as she asks, has tries for and can pay', () => {
  expect([fights(5, 3, 2), fights(5, 3, 10), fights(5, 3, undefined), fights(5, 3, 3, 1)]).toEqual([
    [5, 5],
    [5, 5, 5],
    [5, 5, 5],
    [5],
  ])
  // Without a key for even the first fight nothing is won, which also counts as spent.
  expect([fights(0, 3, 1), fights(5, 0, 1), fights(5, 3, 1, 0)]).toEqual(['unfought', 'spent', 'spent'])
  // 'x' turns into NaN, which fails the test for more than 0.
  expect([fights(5, 3, -1), fights(5, 3, 'x'), fights(5, 3, 0)]).toEqual(['bad', 'bad', 'bad'])
})
