/*
 * Checks the timers against a stepped clock that starts at 22:30 server time, so the next midnight
 * is 1.5 hours away and the next 5:00 is 6.5. A mediator notes each TIME_CHECK in `heard` with its
 * kind and the server's hour, while other kinds of record reach callbacks added as rows. Some
 * tests move the server clock apart from the device's with time.follow.
 */
import { beforeEach, expect, test } from 'vitest'
import { facade } from '#core/facade/facade'
import { add_rows } from '#core/facade/rows'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { fresh_page, stand_in } from '#core/testing'
import { server as time } from '#core/time'
import { server_clock } from '#core/tools/server_clock'
import { clock } from '#engine/clock'
import { type Due, timers } from './timers'

const HOUR = 3_600_000
const DAY = 24 * HOUR
/** 22:30 at the server, whose zone is UTC+8. */
const EVENING = Date.UTC(2026, 2, 9, 14, 30)

let heard: [kind: unknown, hour: number][]

beforeEach(() => {
  heard = []
  fresh_page([], EVENING)
  stand_in('GameProxy', { gmt: 8 })
  facade.registerMediator({
    listNotificationInterests: () => [OZ_NOTICE.TIME_CHECK],
    handleNotification: ({ body }) => heard.push([body, ((server_clock.s_time + 8 * 3600) % 86_400) / 3600]),
  })
})

test('each midnight and each 5:00 of the server brings its notice once', () => {
  for (const kind of [auto_type.zero, auto_type.five]) timers.await_reset(kind)
  clock.step(2 * DAY)
  // The hours are floored because a look comes once a second and may find the reset a little late.
  expect(heard.map(([kind, hour]) => [kind, Math.floor(hour)])).toEqual([
    [auto_type.zero, 0],
    [auto_type.five, 5],
    [auto_type.zero, 0],
    [auto_type.five, 5],
  ])
})

test('a page that slept over two midnights hears of the new day once', () => {
  timers.await_reset(auto_type.zero)
  // The server clock jumps two days to 22:30 again. The next reset is reckoned from the new time,
  // so the midnights in between are not made up one by one.
  time.follow(server_clock.s_time + (2 * DAY) / 1000)
  clock.step(HOUR)
  expect(heard.length).toBe(1)
  clock.step(DAY)
  expect(heard.length).toBe(2)
})

test('a clock that was ahead for a moment skips no midnight', () => {
  timers.await_reset(auto_type.zero)
  // Two hours ahead it is 0:30, and the notice comes. Back at 22:30, the record that waits for the
  // midnight after is pulled back to the nearer one, which then comes as well.
  for (const hours of [2, -2]) {
    time.follow(server_clock.s_time + hours * 3600)
    clock.step(2000)
  }
  expect(heard.length).toBe(1)
  clock.step(2 * HOUR)
  expect(heard.length).toBe(2)
})

test('of two servers whose clocks disagree the day begins early, and again when it has begun for both', () => {
  timers.await_reset(auto_type.zero)
  clock.step(1.5 * HOUR - 40_000)
  // It is 23:59:20, and every other answer is 30 seconds ahead. The first notice comes about 10
  // seconds in; the second has to wait out the 60 seconds of rest, and by then both clocks are
  // past midnight.
  for (let answer = 0; answer < 200; answer++) {
    time.follow(clock.epoch() / 1000 + (answer % 2 ? 30 : 0))
    clock.step(1000)
  }
  expect(heard.length).toBe(2)
})

test('records come back once, oldest first, each with its id; a new one takes the place of its like', () => {
  const due: unknown[] = []
  add_rows({ timers: { [auto_type.qn2cn]: (record) => due.push(record) } })
  const now = server_clock.s_time
  const record = (id: string, after: number) => ({ type: auto_type.qn2cn, id, time: now + after })
  timers.add_auto_r([record('late', 20), record('early', 10), record('past', -5), record('moved', 5)])
  // Same type and id, so this replaces the record due after 5 seconds.
  timers.add_auto_r([record('moved', 15)])
  expect(due).toEqual([])
  clock.step(60_000)
  expect(due).toEqual([record('past', -5), record('early', 10), record('moved', 15), record('late', 20)])
})

test('a receiver may wait for its next record from inside its callback', () => {
  let calls = 0
  const wait_again: Due = ({ type }) => {
    calls++
    // The due record is deleted before its callback runs, so this new one under the same key
    // survives. It waits for the next look: calls come at 1, 2 and 3 seconds.
    timers.add_auto_r([{ type, time: server_clock.s_time }])
  }
  add_rows({ timers: { [auto_type.ybi]: wait_again } })
  timers.add_auto_r([{ type: auto_type.ybi, time: 0 }])
  clock.step(3500)
  expect(calls).toBe(3)
})

test.each([
  [2, 2, false],
  [99, 6, true],
])('a loop whose need ends after %i tries makes %i, and gives up: %s', (needed, tries, gave_up) => {
  // With a need of 2, the check at 8 seconds stops the loop. With 99, tries run from 0 to 20
  // seconds and final comes at 24.
  let made = 0
  let ended = false
  timers.oz_loop({
    deal: () => made++,
    check: () => made < needed,
    final: () => {
      ended = true
    },
    delay: 4000,
    max: 6,
  })
  clock.step(60_000)
  expect([made, ended]).toEqual([tries, gave_up])
})
