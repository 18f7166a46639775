/*
 * Plays events against the development server and checks which tasks can be claimed, what a claim
 * brings and whether the red dot follows. Each played test starts a prepared player with `play`,
 * sends requests with `ask` and then reads the proxies, so the path from reply to standing is
 * covered as a whole. Some tests replace single server answers to try other forms of reply, and
 * some move the clock past the end of a run. The last one calls `standing_of` directly, without a
 * server.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { is_ready } from '#core/tools/claims'
import { get_item_num } from '#core/tools/owned'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { type EventTask, standing_of, tasks_of } from './event_tasks'

/**
 * The schedule id of the run, which requests carry; its tasks are looked up by the act id, 240.
 */
const RUN = 9500
const TOKEN = 1124
const wishes = () => retrv('Acty146Proxy')
/**
 * Worked out anew at each call, so it shows the state after the latest reply.
 */
const ready = () => tasks_of(240).filter((task) => is_ready(wishes().task_standing(task)))
const has_dot = () => !!retrv('DataProxy').get_tishi('acty_xianshi_240_task')

// The first request without a `task_id` claims what is ready, here task 24001 for 2 tokens. The
// second finds nothing left, so the gain stays at 2 and the dot is out.
test('the tasks of an event without a pool are claimed once, all at a time, and light its dot', () => {
  play('act240')
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_146_MAIN, act_id: RUN })
  expect([ready().map(({ id }) => id), has_dot()]).toEqual([[24_001], true])
  const before = get_item_num(TOKEN)
  for (let time = 0; time < 2; time++) ask({ t: OZ_NETS.CS_146_TASK, act_id: RUN, page: 0 })
  expect([get_item_num(TOKEN) - before, ready(), has_dot()]).toEqual([2, [], false])
})

test('a payment of today may be told among the other counts', () => {
  // Type 3 is the payment of today. When `pay_today` is not set, `get_progress` falls back to
  // `task_info[3]`, here 1, which is enough for task 24006.
  const task_info = [{ type: 3, num: 1 }]
  // The third argument replaces the server's answers, keyed by the name of the request.
  play('act240', undefined, { CS_QXBZ_MAIN: { state: 1, act_open_id: RUN, task_info, task_award_data: [], data: {} } })
  ask({ t: OZ_NETS.CS_QXBZ_MAIN, act_open_id: RUN })
  expect(ready().map(({ id }) => id)).toEqual([24_006])
})

test('a server may name a single claim by its task alone', () => {
  // The reply carries `task_id` and no list of claimed tasks, so the proxy has to mark 24001 as
  // claimed from that one number.
  play('act240', undefined, { CS_146_TASK: { state: 1, act_id: RUN, task_id: 24_001 } })
  ask({ t: OZ_NETS.CS_146_MAIN, act_id: RUN }, { t: OZ_NETS.CS_146_TASK, act_id: RUN, task_id: 24_001, page: 0 })
  expect(ready()).toEqual([])
})

// The last value of a row is the gain in tokens. A gain above 0 also means that the row must be
// lit after the end, while the dot of the tasks must be out once the claims are made.
test.each([
  ['what she has done by then', 'act240_ending', 2],
  ['nothing to who comes only then', 'act240_over', 0],
])('after the end its tasks bring %s, once', (_, who, gain) => {
  // The run is loaded once before the clock moves and once after it, so the second reply is the
  // one of an ended run.
  play(who)
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_146_MAIN, act_id: RUN })
  // The engine's clock counts milliseconds: this is 100 seconds, enough to pass the end for the
  // player whose run is ending.
  clock.step(100_000)
  ask({ t: OZ_NETS.CS_146_MAIN, act_id: RUN })
  const run = retrv('Acty2Proxy').get_acty(240)
  // Read before the claims, as claiming takes away the reason for the light.
  const calls = !!run && retrv('Acty2Proxy').is_lit(run)
  const before = get_item_num(TOKEN)
  // Claimed twice on purpose: the gain must be 2 and not 4.
  for (let time = 0; time < 2; time++) ask({ t: OZ_NETS.CS_146_TASK, act_id: RUN, task_id: 24_001, page: 0 })
  expect([calls, get_item_num(TOKEN) - before, has_dot()]).toEqual([gain > 0, gain, false])
})

/**
 * One case of the table below: the act to play, the answers put in place of the server's own, and
 * the request that fetches them.
 */
interface Waiting {
  event: string
  act: number
  answers: Parameters<typeof play>[2]
  request: Parameters<typeof ask>[0]
  /** The red dot, where that is not the one of its row. */
  dot?: string
  /**
   * Whether it must call her after the end; left out, it counts as true.
   */
  calls?: boolean
}

// Each case leaves something open when the run ends, and most of it can still be claimed. Act 82
// stands here twice to show the difference: a million points must call her, five earned draws must
// not. The tasks of a wish pool must not either.
test.each<Waiting>([
  {
    event: 'a fair',
    act: 247,
    answers: { CS_YZTY_MAIN: { state: 0, act_id: 24_700, task_data: { 2: 7 } } },
    request: { t: OZ_NETS.CS_YZTY_MAIN, act_id: 24_700 },
  },
  {
    event: 'a greeting card',
    act: 260,
    answers: { CS_LOONGCARD_MAIN: { state: 1, data: [], zhudao_num: 1 } },
    request: { t: OZ_NETS.CS_LOONGCARD_MAIN },
  },
  {
    event: 'a pack with a gift for each day',
    act: 212,
    answers: { CS_XCLQ_MAIN: { state: 1, today: 1, buy: { 203001: 1 }, data: [], task_lq: [] } },
    request: { t: OZ_NETS.CS_XCLQ_MAIN, act_id: 212 },
  },
  {
    event: 'the pools of spirits',
    act: 87,
    answers: { CS_ZHUOYAO_ACTY: { state: 1, lq: [], pay_data: [{ time: 1_699_999_000, num: 6 }] } },
    request: { t: OZ_NETS.CS_ZHUOYAO_ACTY, act_id: 8700 },
  },
  {
    event: 'a series',
    act: 300_000,
    answers: { CS_ACTYDJ_MAIN: { state: 1, data: { 1: { 1: { finishNum: 1, getnum: 0 } } } } },
    request: { t: OZ_NETS.CS_ACTYDJ_MAIN, act_open_id: 30_000_000 },
  },
  {
    event: 'the anniversary',
    act: 1320,
    answers: { CS_ZNQ_MAIN: { state: 1, day: 3, review_isget: 1 } },
    request: { t: OZ_NETS.CS_ZNQ_MAIN },
  },
  ...[209, 217].map((act) => ({
    event: `the New Year's wheel ${act}`,
    act,
    answers: {
      CS_146_MAIN: {
        state: 1,
        act_id: act * 100,
        wish_pick_data: { award_select: [], pick_num: 0, pick_wish: 0 },
        userPayMsg: { item_id: 1, money: 0 },
      },
    },
    request: { t: OZ_NETS.CS_146_MAIN, act_id: act * 100 },
  })),
  {
    event: 'the tasks of a wish pool',
    act: 146,
    answers: {},
    request: { t: OZ_NETS.CS_146_MAIN, act_id: 14_600 },
    calls: false,
  },
  {
    event: 'a blood line',
    act: 82,
    answers: { CS_ACTY75_MAIN: { state: 2, act_id: 82, point: 1_000_000 } },
    request: { t: OZ_NETS.CS_ACTY75_MAIN, act_id: 82 },
  },
  {
    event: 'the earned draws of a blood line',
    act: 82,
    answers: { CS_ACTY75_MAIN: { state: 2, act_id: 82, charing_num: 5 } },
    request: { t: OZ_NETS.CS_ACTY75_MAIN, act_id: 82 },
    calls: false,
  },
  {
    event: 'the assembly of her guild',
    act: 214,
    answers: { CS_UNION_ASSEMBLY: { state: 2, gh_pay_total: 10, userPayMsg: { item_id: 1, money: 0 } } },
    request: { t: OZ_NETS.CS_UNION_ASSEMBLY, act_id: 21_400 },
    dot: 'jiazu_assembly_lq',
  },
])('only what she can still claim calls her after the end: $event', ({ act, answers, request, dot, calls = true }) => {
  // Each act of the table needs a prepared player named after it, such as `act247_ending`.
  play(`act${act}_ending`, undefined, answers)
  clock.step(100_000)
  // Asked after the clock has moved, so the light is judged on an answer that comes after the end.
  ask(request)
  const run = retrv('Acty2Proxy').get_acty(act)
  // A case with a `dot` reads that key; the others ask whether the row of the run is lit.
  const lit = dot ? !!retrv('DataProxy').get_tishi(dot) : !!run && retrv('Acty2Proxy').is_lit(run)
  expect(lit).toBe(calls)
})

// The task needs 3 and the count is 5, so the number alone would do. What decides is pack 7: with
// none bought the task stays closed, with one it is ready.
test.each([
  ['none of its packs', 0, false],
  ['its pack', 1, true],
])('a task that a pack opens, for who has %s', (_, count, expected) => {
  const task = { id: 1, type: 20, num: 3, libao_id: 7 } as EventTask
  const counts = { login_day: 0, pay_day: 0, pay_today: false, task_info: { 20: 5 } }
  // The callback answers for pack 7 alone, so a lookup by another id would give 0 and fail the
  // second case.
  expect(is_ready(standing_of(task, counts, [], (pack) => (pack === 7 ? count : 0)))).toBe(expected)
})
