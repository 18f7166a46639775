import { expect, test } from 'vitest'
import { play } from '#dev/server/playing'
import { pot_calls_since } from './hours'

/** An hour of a day in December 2026 on the server, eight hours east of Greenwich. The 28th is a Monday. */
const at = (day: number, hour: number): number => Date.UTC(2026, 11, day, hour - 8)

test.each([
  ['on a Monday from that morning on', at(28, 10), at(28, 5)],
  ['on a Saturday since Monday', at(26, 23), at(21, 5)],
  ['on a Sunday once more', at(27, 5), at(27, 5)],
  ['in a night as on the day before', at(30, 2), at(28, 5)],
])('the sugar pot calls %s', (_, now, since) => {
  play('m1', now)
  expect(pot_calls_since() * 1000).toBe(since)
})
