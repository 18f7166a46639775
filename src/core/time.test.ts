/*
 * Drives `at_time` on a hand-moved clock and records in one list which callbacks ran, in order.
 */
import { expect, test } from 'vitest'
import { fresh_page } from '#core/testing'
import { clock } from '#engine/clock'
import { at_time } from './time'

const TEN = Date.UTC(2026, 2, 9, 10)

test('what waits for a time of the server comes then, right after a sleep, or not at all once it is called off', () => {
  fresh_page([], TEN)
  const came: string[] = []
  const wait = (name: string, minutes: number) => at_time(TEN / 1000 + minutes * 60, () => came.push(name))
  wait('past', -5)
  wait('soon', 2)
  wait('late', 60)
  const call_off = wait('never', 30)
  expect(came).toEqual([])
  clock.step(60_000)
  // Its timer has been renewed every second by now, so the latest one must be cancelled.
  call_off()
  expect(came).toEqual(['past'])
  clock.step(59_900)
  expect(came).toEqual(['past'])
  clock.step(200)
  expect(came).toEqual(['past', 'soon'])
  clock.sleep(2 * 3_600_000)
  // Checks are at most 1000 ms apart, so 1100 reaches the next.
  clock.step(1100)
  expect(came).toEqual(['past', 'soon', 'late'])
})
