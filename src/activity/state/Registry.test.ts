/*
 * Checks how events, runs and red dots work together in Acty2Proxy. Most tests register made-up
 * events, feed in a schedule through `init_acty`, and then read which dots are lit or which
 * requests went out. Where time matters, the clock is stepped from just before a turn to just
 * after it. `check_all_acty` matters in many of them, since it sets the dots, remembers which runs
 * had begun, and sets the timer for the next turn.
 */
import { expect, test, vi } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import type { ActyEvent } from './Registry'

/** Only these events' runs are on, for ever unless they say otherwise. */
function plan(events: ActyEvent[], ...runs: object[]) {
  play()
  const activities = retrv('Acty2Proxy')
  activities.add_events(events)
  // The run is spread last, so a test can replace any of these defaults, as OVER does with
  // `openType`.
  activities.init_acty({ data: runs.map((run) => ({ openType: 4, isOpen: 1, showType: 2, ...run })) })
  return activities
}

/** Of these runs. */
const lit_dots = (): string[] =>
  [...retrv('DataProxy').tishi_data].flatMap(([key, lit]) => (lit && /^acty.*70/.test(key) ? key : []))

/**
 * Ended long ago, yet its row stays listed: the state in which only `dot_when_over` lets a dot
 * glow.
 */
const OVER = { openType: 1, endTime: 1, show_endTime: 9e9 }

test.each<[string, Partial<ActyEvent>, object, string | undefined]>([
  ['goes by the act id', {}, {}, 'acty_xianshi_7001'],
  ['goes by the schedule id of a welfare run', {}, { activity_type: 1 }, 'acty_xianshi_70'],
  ['has a word of its own in the fourth tab', {}, { showType: 6 }, 'acty_libao_7001'],
  ['is out after the end', {}, OVER, undefined],
  ['may outlast the end', { dot_when_over: true }, OVER, 'acty_xianshi_7001'],
  ['is out while its row is not shown', { shown: () => false }, {}, undefined],
  ['of the second of a pair is that of the first', {}, { banner: 3002 }, 'acty_xianshi_7002'],
])("an event's dot %s", (_, event, run, key) => {
  const events = [{ acts: [7001], dot: () => true, ...event }]
  // Run 71 has no event here and lights nothing itself. It is there for the last case, where run
  // 70 as second of the pair must use the key of act 7002.
  plan(events, { id: 70, act_id: 7001, ...run }, { id: 71, act_id: 7002, banner: 3001 }).check_all_acty()
  expect(lit_dots()).toEqual(key ? [key] : [])
})

test('at the end of a run its dots go out at once; what can still be claimed the server tells', () => {
  const now = 1_700_000_000
  const asks = () => [{ t: OZ_NETS.CS_ZXSY_INIT, act_id: 7001 }]
  const run = { openType: 1, endTime: now + 90, show_endTime: 9e9 }
  const page = play('m1', now * 1000)
  const activities = retrv('Acty2Proxy')
  activities.add_events([{ acts: [7001], asks, dot_when_over: true }, { acts: [7002] }])
  activities.init_acty({ data: [7001, 7002].map((id) => ({ ...run, id, act_id: id, isOpen: 1, showType: 2 })) })
  // Notes both runs as not yet over. Only a change from that later puts out the dots of their
  // screens.
  activities.check_all_acty()
  for (const act of [7001, 7002]) light(event_dot(act, 'task'), true)
  const seen = () => [7001, 7002].map((act) => !!fronts.get_tishi(event_dot(act, 'task')))
  clock.step(80_000)
  const before = [seen(), page.sent(OZ_NETS.CS_ZXSY_INIT).length]
  // The first step ends 10 seconds before the end of the runs, this one 5 seconds after it. Only
  // 7001 may still glow then, so one request goes out.
  clock.step(15_000)
  expect([before, seen(), page.sent(OZ_NETS.CS_ZXSY_INIT).length]).toEqual([[[true, true], 0], [false, false], 1])
})

test.each<[string, Partial<ActyEvent>, string[]]>([
  ['the dots of its row and of its screens', { dot: () => true, dot_when_over: true }, ['acty_xianshi_7001']],
  ['the dots of its screens', {}, []],
])('when a run that is over leaves the list, %s go out at once, and all events hear of it', (_, event, row) => {
  const now = 1_700_000_000
  const run = { openType: 1, endTime: now - 90, show_endTime: now + 90, isOpen: 1, showType: 2 }
  const task = event_dot(7001, 'task')
  play('m1', now * 1000)
  const activities = retrv('Acty2Proxy')
  const turned = vi.fn()
  activities.add_events([{ acts: [7001], turned, ...event }])
  activities.init_acty({ data: [{ ...run, id: 70, act_id: 7001 }] })
  activities.check_all_acty()
  light(task, true)
  const seen = () => [lit_dots(), turned.mock.calls.length]
  // The row leaves the list just after second 90: 80 seconds is before that, 95 after it.
  clock.step(80_000)
  const before = seen()
  clock.step(15_000)
  // `turned` is called although the run is no longer listed by then; without a `dot` of its own
  // the event had no row dot to lose.
  expect([before, seen()]).toEqual([
    [[...row, task], 0],
    [[], 1],
  ])
})

test('runs that are listed only from their start on are asked for once and lit then, whatever is drawn meanwhile', async () => {
  const now = 1_700_000_000
  const asks = () => [{ t: OZ_NETS.CS_ZXSY_INIT, act_id: 7001 }]
  const run = { openType: 1, startTime: now + 90, show_startTime: now + 90, endTime: 9e9, show_endTime: 9e9 }
  const page = play('m1', now * 1000)
  const activities = retrv('Acty2Proxy')
  // `enter` does nothing but must be there, since `is_lit` is false for a row that leads nowhere.
  activities.add_events([{ acts: [7001], asks, dot: () => true, enter() {} }])
  const welfare = [71, 72].map((id) => ({ ...run, id, act_id: 7000 + id, activity_type: 1, isOpen: 1, showType: 2 }))
  activities.init_acty({ data: [{ ...run, id: 70, act_id: 7001, isOpen: 1, showType: 2 }, ...welfare] })
  const seen = () => [
    activities.listed_runs().some((each) => each.id === '70' && activities.is_lit(each)),
    page.sent(OZ_NETS.CS_ZXSY_INIT).length,
    page.sent(OZ_NETS.CS_WXACTY_DATA1).flatMap(({ id = '' }) => (id.includes('71') ? id : [])),
  ]
  const look_on = (seconds: number): void => {
    for (let tenth = 0; tenth < 10 * seconds; tenth++) {
      // Each call also reckons the next turn. Ten calls a second make sure that a turn just
      // reached is not passed over for a later one before it has been dealt with.
      activities.check_all_acty()
      clock.step(100)
    }
  }
  look_on(80)
  const before = seen()
  look_on(15)
  // The requests go out only after a promise for the tables, so the result is polled for.
  await expect
    .poll(() => [before, seen()])
    .toEqual([
      [false, 0, []],
      [true, 1, ['71|72']],
    ])
})

// A run with `showType` 0 has no row in a tab, but its screens may have dots, so it must be
// remembered as well.
test.each([
  ['in a tab', {}],
  ['in no tab', { showType: 0 }],
  ['that is over', OVER],
])('the dots of a run %s go out when it leaves the schedule', (_, run) => {
  const activities = plan([{ acts: [7001], dot: () => true }], { id: 70, act_id: 7001, ...run })
  activities.check_all_acty()
  light(event_dot(7001, 'task'), true)
  activities.init_acty({ data: [] })
  // The first call noted the keys of the run; this one finds no run for them and clears them.
  activities.check_all_acty()
  expect(lit_dots()).toEqual([])
})

test('an event is reached by its act, by its built-in row and by the replies for its run', () => {
  const log: unknown[] = []
  const enter: ActyEvent['enter'] = ({ id }, running) => log.push([id, running])
  const activities = plan(
    [
      { acts: [7001], enter, takes: { SC_WXACTY_DATA4: () => log.push('taken') } },
      { row: { id: 'own', showType: 1, banner: 1 }, enter },
    ],
    { id: 70, act_id: 7001, ...OVER },
  )
  jumps.jump_acty(7001)
  activities.enter_acty(activities.find_row('own'))
  // Replies go by schedule id: 70 is taken, while 7001 is the act of that run and 71 does not
  // exist.
  const taken = [70, 7001, 71].map((id) => activities.hand_over('SC_WXACTY_DATA4', id, { state: 1, result: [] }))
  expect([log, taken]).toEqual([
    [['70', false], ['own', true], 'taken'],
    [true, false, false],
  ])
})

test('welfare runs are asked for in one request, the runs of another event one by one', () => {
  const t = OZ_NETS.CS_WXACTY_DATA4
  // The index serves as schedule id, so 7001 and 7002 are runs 0 and 1. The other two have no
  // event here and are joined as 2|3.
  const { acty_net } = plan(
    [{ acts: [7001, 7002], asks: ({ id }) => [{ t, id }] }],
    ...[7001, 7002, 7003, 7004].map((act_id, id) => ({ id, act_id, activity_type: 1 })),
  )
  const own = acty_net.filter((request) => 'id' in request)
  expect(own).toMatchObject([{ id: '2|3' }, { t, id: '0', difinfo: true }, { t, id: '1', difinfo: true }])
})

test.each<[string, Partial<ActyEvent>, string[]]>([
  ['goes out with it, also for her next login', {}, []],
  ['stays where its event reckons what waits', { dot: () => true }, ['acty_xianshi_7001']],
])('a dot that called her to a row %s', (_, event, left) => {
  const page = play()
  const activities = retrv('Acty2Proxy')
  activities.add_events([{ acts: [7001], enter() {}, ...event }])
  activities.init_acty({ data: [{ id: 70, act_id: 7001, openType: 4, isOpen: 1, showType: 2 }] })
  retrv('DataProxy').init_tishi()
  // The key ending in `_first` goes out in both cases; the plain one stays if the event has a
  // `dot`.
  const keys = ['acty_xianshi_7001_first', 'acty_xianshi_7001']
  for (const key of keys) light(key, true)
  activities.enter_acty(activities.find_act(7001))
  clock.step(2000)
  const lit = (key: string) => !!retrv('DataProxy').tishi_data.get(key)
  expect(keys.filter(lit)).toEqual(left)
  const told = page.sent(OZ_NETS.CS_PUSH_TISHI).flatMap(({ msg = '' }) => msg.split('|'))
  // What went out on the page must also have been told to the server, and nothing else; one
  // message can hold several keys joined by a bar.
  expect(told).toEqual(keys.filter((key) => !lit(key)))
})

test.each<[string, number, number, string]>([
  ['assemblies', 214, 215, OZ_NETS.CS_UNION_ASSEMBLY],
  ['feasts', 245, 256, OZ_NETS.CS_ZXSY_INIT],
  ['sieges', 511, 518, OZ_NETS.CS_JG_MAIN],
])('of %s, which share their state, only the one that is on is asked for', (_, past, current, t) => {
  play()
  const run = { openType: 4, isOpen: 1, showType: 2, paixu: 1 }
  const activities = retrv('Acty2Proxy')
  activities.init_acty({
    data: [
      { ...run, id: 100 * current, act_id: current },
      { ...run, ...OVER, id: 100 * past, act_id: past, paixu: 9 },
    ],
  })
  const asked = activities.acty_net.flatMap((request) => (request.t === t && 'act_id' in request ? request.act_id : []))
  // Some requests may carry the act and others the schedule id. As that is 100 times the act, 215
  // and 21500 have the same first three digits.
  expect(asked.map((act) => String(act).slice(0, 3))).toEqual([String(current)])
})

test('what waits in a feast that is over glows until the next one begins, as its screen then shows that one', () => {
  play()
  const activities = retrv('Acty2Proxy')
  const run = { openType: 4, isOpen: 1, showType: 2 }
  const past = { ...run, ...OVER, id: 24_500, act_id: 245 }
  const task = event_dot(245, 'rwu_1')
  const glows = (...data: object[]) => {
    activities.init_acty({ data })
    activities.check_all_acty()
    return !!fronts.get_tishi(task)
  }
  // Notes the feast as over before its dot is lit. The second call finds nothing changed and
  // leaves the dot; in the third, act 256 counts in its place, so the keys of 245 are cleared.
  glows(past)
  light(task, true)
  expect([glows(past), glows(past, { ...run, id: 25_600, act_id: 256 })]).toEqual([true, false])
})
