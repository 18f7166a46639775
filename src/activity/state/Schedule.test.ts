/*
 * Feeds made-up schedules to `init_acty` and reads back which runs exist, when they are listed or
 * playable, and which of several counts. Each test starts on a fresh page at noon of the server's
 * day, and the expected values are relative to that moment or to its midnight. The cases go
 * through the real proxies, so settling of times, choice of a run, paid cards and withdrawn
 * content are checked together.
 */
import { beforeEach, expect, test } from 'vitest'
import { add_features } from '#boot/features'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { fresh_page, stand_in } from '#core/testing'
import { clock } from '#engine/clock'
import { feature as cards } from './cards/cards.feature'
import { feature } from './schedule.feature'

const HOUR = 3600
const DAY = 24 * HOUR
/** Midnight at the server, whose zone is UTC+8. */
const TODAY = Date.UTC(2026, 2, 9, 16) / 1000

beforeEach(() => {
  fresh_page([], (TODAY + 12 * HOUR) * 1000)
  stand_in('GameProxy', { gmt: 8, reportUserInfo() {} })
  add_features({ feature, cards })
})

/**
 * Opening at 10:30 and registration at 01:00 show that both are cut back to midnight. They lie
 * three days apart, so counting from the wrong one changes the result.
 */
const plan = (...data: object[]): void =>
  retrv('Acty2Proxy').init_acty({ begintime: TODAY + 10.5 * HOUR, register_time: TODAY - 3 * DAY + HOUR, data })

/** Days from today's midnight: when an entry can be played and when it is listed. */
function days_of(id: string): number[] {
  const { startTime, endTime, show_startTime, show_endTime } = retrv('Acty2Proxy').acty_time?.[id] ?? {}
  // A missing entry or time counts as 0 and gives a hugely negative day, which fails the
  // comparison.
  return [startTime, endTime, show_startTime, show_endTime].map((time) => ((time ?? 0) - TODAY) / DAY)
}

// With registration on day -3, `1|4` starts one day later, on -2, and lasts four days, until 2. In
// the second case 6.875 is day 7 less three hours.
test.each([
  ['counts from the day the server opened', { openType: 2, lastDay: '0|7', activity_type: 1 }, [0, 7, 0, 7]],
  ['is settled in its last hours', { openType: 2, lastDay: '0|7', activity_type: 11 }, [0, 6.875, 0, 7]],
  ['counts from the day the player came', { openType: 3, lastDay: '1|4' }, [-2, 2, -2, 2]],
  [
    'has times of its own from that day',
    { openType: 3, lastDay: '3', startTime: DAY, endTime: 5 * DAY, show_startTime: 0, show_endTime: 6 * DAY },
    [-2, 2, -3, 3],
  ],
  ['leaves the list a day after it ends', { openType: 2, lastDay: '0|7', act_id: 800 }, [0, 6, 0, 7]],
  [
    'has dates',
    { openType: 1, startTime: TODAY, endTime: TODAY + DAY, show_startTime: TODAY - DAY, show_endTime: TODAY + 2 * DAY },
    [0, 1, -1, 2],
  ],
])('an activity that %s', (_, entry, days) => {
  plan({ id: 5, act_id: 1, activity_type: 0, isOpen: 1, ...entry })
  expect(days_of('5')).toEqual(days)
})

/** Days from now on which a run begins and ends. It is listed from a day before until a day after. */
const GONE = [-9, -4] as const
/**
 * It ended half a day ago but stays listed for another half day, so it competes with the runs
 * beside it.
 */
const OLD = [-5, -0.5] as const
const NOW = [-1, 1] as const
/**
 * Its listing began half a day ago, although it can't be played yet.
 */
const SOON = [0.5, 5] as const
const LATER = [4, 9] as const

function run_in([from, to]: readonly [number, number], id: number, act_id: number) {
  const now = TODAY + 12 * HOUR
  const startTime = now + from * DAY
  const endTime = now + to * DAY
  const listed = { show_startTime: startTime - DAY, show_endTime: endTime + DAY }
  return { id, act_id, openType: 1, isOpen: 1, showType: 2, startTime, endTime, ...listed }
}

// The last value is the one-based place of the expected span, which is also the schedule id of
// that rerun.
test.each([
  ['runs, beside one that has ended and one that comes', [OLD, NOW, SOON], 2],
  ['runs, in whichever order they are sent', [LATER, SOON, NOW, OLD, GONE], 3],
  ['is listed, where none runs', [GONE, OLD, LATER], 2],
  ['is announced, where no other is listed', [GONE, SOON, LATER], 2],
])('of several runs of an activity, and of a family of activities, that one counts which %s', (_, spans, place) => {
  const family = [500, 503, 507, 519, 526]
  // Acts alternate between 106 and 111. Looking up 106 finds a run at place 2 only because
  // `init_acty` files 111 under 106.
  const reruns = spans.map((span, at) => run_in(span, at + 1, at % 2 ? 111 : 106))
  plan(...reruns, ...spans.map((span, at) => run_in(span, at + 11, family[at] ?? 0)))
  const events = retrv('Acty2Proxy')
  const found = [events.get_acty(106), events.find_act(106), retrv('ActyProxy').acty_time?.[106]]
  expect(found.map((run) => Number(run?.id))).toEqual([place, place, place])
  expect(events.current_act(family)).toBe(family[place - 1])
})

test('the next run counts as soon as it begins, without a new schedule', () => {
  plan(run_in(NOW, 1, 106), run_in(SOON, 2, 106))
  const now = () => retrv('ActyProxy').acty_time?.[106]?.id
  expect(now()).toBe('1')
  // At day 1.5 the first run is over but still listed until day 2, while the second has been
  // running since day 0.5.
  clock.step(1.5 * DAY * 1000)
  expect(now()).toBe('2')
})

test('the ladder for everything ever paid is there unless the server sends its own', () => {
  plan()
  expect(retrv('Acty2Proxy').get_acty(997)?.paixu).toBe(0)
  plan({ id: 99700, act_id: 997, openType: 4, paixu: 3 })
  expect(retrv('Acty2Proxy').get_acty(997)?.paixu).toBe(3)
})

test('entries that are broken or unknown keep no other off the list', () => {
  const lasting = { openType: '4', isOpen: '1', showType: '2' }
  const data = [{ id: 1 }, { id: '7', act_id: '31337', ...lasting }, { ...lasting, id: 8, openType: 1 }]
  // Without opening and registration times, `init_acty` falls back to its fixed early date.
  retrv('Acty2Proxy').init_acty({ data })
  expect(retrv('Acty2Proxy').get_acty_by_type(2).type).toEqual(['7'])
})

test('a greeting card that she has paid for outlasts the next schedule', () => {
  Object.assign(Lang, { card2acy: { 23800: '238', 26000: '260' }, hk_time: { 260: 30 }, hk_name: { 260: '年夜贺卡' } })
  const events = retrv('Acty2Proxy')
  const card = { act_id: 260, is_pay: 1, deadline: TODAY + 10 * DAY, last_time: 0 }
  // The card's data comes before any schedule, so the card can be listed only once `plan` has run.
  events.on_loongcard_main({ data: [card, { ...card, act_id: 238, is_pay: 0 }] })
  plan()
  // Each schedule replaces all runs, so the paid card must be added again. Its start is the
  // deadline less 30 days: 10 - 30 = -20.
  plan()
  expect([events.get_acty(260)?.name, events.get_acty_by_type(2).type, events.get_acty(238), days_of('26000')]).toEqual(
    ['年夜贺卡', ['26000'], undefined, [-20, 10, -20, 10]],
  )
})

test('what belongs to the withdrawn hero is withdrawn until her activity is listed', () => {
  const events = retrv('Acty2Proxy')
  const withdrawn = (listed: number) => {
    // The hero must count as withdrawn at first, because only then does her act's listing time
    // replace this date.
    events.offline.hero156 = [TODAY + 9 * DAY]
    // `tx101` takes over the hero's date only while it has none; the value from the first round
    // would otherwise survive into the second.
    delete events.offline.tx101
    plan({ id: 1, act_id: 110, openType: 1, show_startTime: listed })
    return ['hero156', 'tx101', 'other'].map((key) => events.check_offline(key))
  }
  expect([withdrawn(TODAY + DAY), withdrawn(TODAY)]).toEqual([
    [true, true, false],
    [false, false, false],
  ])
})
