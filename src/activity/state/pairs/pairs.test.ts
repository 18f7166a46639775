/*
 * Checks that the midnight call of event 153 lights its first-visit dot again while the event
 * runs, and leaves it dark in the ending state.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { event_dots } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { PAIRS } from './records'

/**
 * In milliseconds, as the clock steps.
 */
const MINUTE = 60_000
/** 23:58 on the server. */
const LATE = Date.UTC(2026, 2, 9, 15, 58)

test.each([
  ['act153', 1],
  ['act153_ending', 0],
])('at midnight %s is called to look again, unless the event is over: %i', (member, called) => {
  play(member, LATE)
  ask({ t: OZ_NETS.CS_153_MAIN, type: 1 })
  // The dots lit by the first answer are cleared, so one found later must come from the midnight
  // call. Five minutes from 23:58 lead to 00:03.
  retrv('DataProxy').clear_tishi(event_dots(PAIRS))
  clock.step(5 * MINUTE)
  expect(retrv('DataProxy').get_tishi(`${event_dots(PAIRS)}_first`) ?? 0).toBe(called)
})
