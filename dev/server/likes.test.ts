/*
 * Checks that a like adds one to the target's count and to today's counter, that a second in the
 * same list waits a day, and that lists count apart.
 */
import { expect, test } from 'vitest'
import { DAY } from './calendar'
import { like, likes_given, likes_of } from './likes'
import { newcomer } from './newcomer'

test('she gives one like a day in each list, and it stays', () => {
  const visit = newcomer()
  const before = likes_of(visit.world, 'stars', 7)
  expect(like(visit, 'stars', 7)).toEqual({ like_num: before + 1, num: 1 })
  expect([like(visit, 'stars', 8), likes_given(visit, 'stars').num]).toEqual([undefined, 1])
  expect(like(visit, 'moons', 7)?.num).toBe(1)
  visit.now += DAY
  expect(like(visit, 'stars', 7)?.like_num).toBe(before + 2)
})
