/*
 * Runs the request loader on a hand-driven clock with a scripted line in place of the network. A
 * test fills `answers` and then makes its requests: `http.send` takes the next entry at the moment
 * of sending, so the script must be ready before the request. `clock.step` then lets answers,
 * repeats and time limits fall due. What went out is gathered in `sent`, what the features got in
 * `told`, and what she read in `messages`. All four are emptied before each test.
 */
import { texts } from 'virtual:answers'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { by_itself, still_here } from '#core/cause'
import { AppConfig } from '#core/config/AppConfig'
import { add_rows } from '#core/facade/rows'
import { OZ_MARK, RET } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { ApiTool } from '#core/tables/ApiTool'
import { fresh_page, left_over, stand_in } from '#core/testing'
import { server as time } from '#core/time'
import { fronts } from '#core/tools/fronts'
import { touch } from '#core/touch'
import { clock } from '#engine/clock'
import { answer } from './answer'
import { asked } from './dispatch'
import { http } from './http'
import { expect_inquiries } from './inquiries'
import { cs_data, NetLoader } from './NetLoader'
import type { NetRequest } from './order'
import { expect_texts } from './question'
import { clear_loader_log } from './throttle'

/**
 * The half-answered case below cuts this to its first 9 characters, `{"ret":0,`, which no longer
 * parse as JSON.
 */
const OK = '{"ret":0,"data":{"t":"7"}}'
const SECOND = 1000

/** What each sending gets: a text, an error (undefined) or silence (null), after so many ms. */
let answers: [text: string | undefined | null, after?: number][]
/**
 * `at` is the clock's time in milliseconds. Repeats of one request are separate entries here, told
 * apart from new requests by their `request_id`.
 */
let sent: { at: number; form: URLSearchParams }[]
let told: unknown[]
let messages: string[]

beforeEach(() => {
  ;[answers, sent, told, messages] = [[], [], [], []]
  fresh_page([
    {
      // Depending on the caller, the words stand in `param` or in `text`; `param` goes first.
      [OZ_NOTICE.SHOW_TOP_UI]: ({ param, text }) => messages.push(param ?? text),
      [OZ_NETS.SC_SERVER_INFO]: (body) => told.push(body),
      [OZ_NETS.SC_NOTICE_INFO]: (body) => told.push(body),
    },
  ])
  // Gives four messages a throttle rule each. The day-change test relies on 1004 and 4714 having
  // different ones.
  add_rows({ once: { 1103: 'never', 1124: 'never', 1004: 'midnight', 4714: 'dawn' } })
  // Sending is noted at once, without a step of the clock, so a test can count requests right
  // after `cs_data`.
  http.send = ({ form }, done) => {
    sent.push({ at: clock.now(), form: new URLSearchParams(form) })
    // A script that has run out means silence, not an error: sendings beyond the listed ones are
    // simply never answered.
    const [text, after = 100] = answers.shift() ?? [null]
    const timer = text === null ? 0 : clock.after(after, () => done(text))
    // Takes a scheduled answer back, so that an aborted sending can't report later.
    return { abort: () => clock.cancel(timer) }
  }
})

/**
 * Rounding hides the 100 ms that a scripted answer takes by default: a repeat sent a little after
 * 4 seconds still counts as 4.
 */
const times = () => sent.map(({ at }) => Math.round(at / SECOND))

// Columns: the script, the seconds of the sendings, what the callback gets, and the ends of the
// messages. Silence or an unreadable answer brings the next sending after 27 seconds; a broken
// line brings it sooner, at 4 and then 12. An earlier sending stays valid after a repeat: with an
// answer due at 30 seconds and a repeat at 27, the first one's answer ends the request, and the
// second's must not call back again.
test.each([
  ['answered', [[OK]], [0], [{ ret: 0, data: { t: '7' } }], []],
  ['never answered', [], [0, 27, 54], [undefined], ['7~']],
  [
    'answered after the second sending',
    [
      [OK, 30 * SECOND],
      [OK, 30 * SECOND],
    ],
    [0, 27],
    [{ ret: 0, data: { t: '7' } }],
    [],
  ],
  ['broken off once', [[undefined], [OK]], [0, 4], [{ ret: 0, data: { t: '7' } }], ['试']],
  ['broken off for good', [[undefined], [undefined], [undefined]], [0, 4, 12], [undefined], ['试', '7!']],
  ['answered by a page, then well', [['<html>'], [OK]], [0, 27], [{ ret: 0, data: { t: '7' } }], ['。']],
  ['half answered, then well', [[OK.slice(0, 9)], [OK]], [0, 27], [{ ret: 0, data: { t: '7' } }], ['。']],
  ['refused', [['{"ret":-1,"data":{"t":7}}']], [0], [{ ret: -1, data: { t: 7 } }], ['7']],
  ['answered with a text for a code', [['{"ret":"0","data":{"t":"7"}}']], [0], [{ ret: 0, data: { t: '7' } }], []],
  ['answered with what is no item', [['{"data":[[null],{"t":{}}]}']], [0], [{ data: [[null], { t: {} }] }], []],
  ['dealt with twice', [[OK, 28 * SECOND], ['{"ret":1}']], [0, 27], [{ ret: 0, data: { t: '7' } }], []],
  [
    'still dealt with when its line has broken',
    [[undefined], ['{"ret":1}'], [OK]],
    [0, 4, 12],
    [{ ret: 0, data: { t: '7' } }],
    ['试'],
  ],
] as const)('a request that is %s ends once', (_, script, at, called, shown) => {
  // Copied because `http.send` shifts entries off the list and the table's tuples are read-only.
  answers = script.map((answer) => [...answer] as (typeof answers)[number])
  const calls: unknown[] = []
  NetLoader.GET_OZ_LOADER({ type: 'net', param: { t: 7 }, cb: (reply) => calls.push(reply) })
  // Long enough for the slowest end: the third sending at 54 seconds plus another 27 of waiting
  // makes 81.
  clock.step(100 * SECOND)
  expect(times()).toEqual(at)
  expect(calls).toEqual(called)
  // Keeps only the tail of a message: its last character with the digits or full stops right
  // before it. A text that ends in `7~` gives `7~`, so the request's number is checked without the
  // wording.
  expect(messages.map((text) => text.match(/[\d。]*.$/)?.[0])).toEqual(shown)
  // All repeats carry one id, by which a server can tell a repeat from a new order.
  expect(new Set(sent.map(({ form }) => form.get('request_id'))).size).toBe(1)
  expect(left_over()).toEqual([])
})

test.each([
  ['its line breaks', undefined],
  ['it gets no answer', null],
  ['a page comes in place of its answer', '<html>'],
  ['the server has no time', '{"ret":-3}'],
])('what nobody has tapped for ends without a word when %s, unless she taps for the same meanwhile', (_, text) => {
  const ask = (flags: NetRequest) => NetLoader.GET_OZ_LOADER({ type: 'net', param: { t: 7, ...flags }, cb: () => {} })
  // More entries than the tries can use up, so that each sending fails in the same way and none
  // falls back to silence.
  answers = Array.from({ length: 99 }, () => [text])
  ask({ unasked: true })
  clock.step(100 * SECOND)
  ApiTool.add_json('{"data":[["name","ver","bundle"],["LEVEL","1",""]]}', 'JSONVER')
  // Marks the table's order as one that no tap has caused, the counterpart of `unasked` for a
  // request.
  by_itself(() => NetLoader.GET_OZ_LOADER({ type: 'json', param: { t: 'LEVEL' } }))
  clock.step(100 * SECOND)
  expect([messages, left_over()]).toEqual([[], []])
  // Both calls come before the clock moves, so her own request meets the unasked one still under
  // way. The failure must then be shown, or her tap would seem to do nothing.
  ask({ unasked: true })
  ask({})
  clock.step(100 * SECOND)
  expect(messages).not.toEqual([])
})

test.each([true, false])('she reads that part of a batch is refused, unless the page has added it: %s', (unasked) => {
  answers = [['{"ret":0,"data":{"t":9999,"data":[{"ret":-1},{"ret":0}]}}']]
  // Flags belong to single entries: the refused answer is the first, and so is the entry that may
  // carry `unasked`. The second succeeds either way.
  cs_data({ pt: ['7', '8'], ps: [{ unasked }, {}] })
  clock.step(SECOND)
  expect(!messages.length).toBe(unasked)
})

test('what she has tapped for does not look dead while pages of HTML answer it, and is done as soon as it can be', () => {
  answers = [['<html>'], ['<html>'], [OK]]
  cs_data({ t: 7 })
  clock.step(100 * SECOND)
  const { retry } = AppConfig.ILANG
  // Two pages give two notices, at 0 and 27 seconds. The sending at 54 is answered properly and
  // adds none.
  expect([times(), messages, left_over()]).toEqual([[0, 27, 54], [retry, retry], []])
})

// Unlike type `net`, these types get no second sending after a page: the callback receives
// undefined within the first second.
test.each(['pnet', ''] as const)('an order of type "%s" ends with the page of HTML that answers it', (type) => {
  answers = [['<html>']]
  const calls: unknown[] = []
  NetLoader.GET_OZ_LOADER({ type, url: 'App/any', param: { t: 7 }, cb: (reply) => calls.push(reply) })
  clock.step(SECOND)
  expect([calls, messages, left_over()]).toEqual([[undefined], [expect.stringContaining('。')], []])
})

test('what must not be carried out twice is not sent again when the line breaks: she is offered to load the game anew', () => {
  answers = [[undefined], [OK]]
  // The OK in second place must stay unused. Were the request repeated after the break, it would
  // be taken and the list of sendings would show two times.
  cs_data({ t: 7, xh: true })
  clock.step(100 * SECOND)
  expect([times(), messages, left_over()]).toEqual([[0], [expect.stringContaining('7!')], []])
})

test.each([
  ['a purchase', 7, 60, true],
  ['a purchase of long ago', 7, 600, false],
  ['a look at something', OZ_NETS.CS_NOTICE_INFO, 60, false],
])('%s that was given up and is tapped for again: the server knows it by its id: %s %s %s', (_, t, after, known) => {
  const now = time.now()
  expect_inquiries(['CS_NOTICE_INFO'])
  // Three breaks make the loader give up. The fourth answer carries the time at which the test
  // began, as a server would that repeats a stored answer; the fifth serves the second tap.
  answers = [[undefined], [undefined], [undefined], [`{"time":${now / SECOND},"data":{"t":"7"}}`], [OK]]
  cs_data({ t })
  clock.step(after * SECOND)
  for (let tap = 0; tap < 2; tap++) {
    cs_data({ t })
    clock.step(SECOND)
  }
  const ids = sent.map(({ form }) => form.get('request_id'))
  // After 60 seconds the first tap reuses the id of the purchase given up. The second tap must get
  // a new one in every case, since the fourth sending was answered and a further purchase is a new
  // order.
  expect([ids[3] === ids[0], ids[4] === ids[0]]).toEqual([known, false])
  // What was answered before tells an older time.
  expect(time.now() === now + after * SECOND + 2 * SECOND).toBe(known)
})

test('after an hour in her pocket the phone buys anew what was given up before', () => {
  answers = [[undefined], [undefined], [undefined], [OK]]
  cs_data({ t: 7 })
  clock.step(60 * SECOND)
  // Only the wall clock jumps by an hour; the stepped clock stands at 60 seconds. The age of a
  // request given up must therefore be measured by `epoch`, or its old id would be used again.
  const later = clock.epoch() + 3600 * SECOND
  const epoch = vi.spyOn(clock, 'epoch').mockReturnValue(later)
  onTestFinished(() => epoch.mockRestore())
  cs_data({ t: 7 })
  clock.step(SECOND)
  // One id for the three broken sendings and one for the new purchase.
  expect(new Set(sent.map(({ form }) => form.get('request_id'))).size).toBe(2)
})

test.each([
  ['a purchase', '7', 1, '7!'],
  ['a look at something', OZ_NETS.CS_NOTICE_INFO, 2, undefined],
])(
  '%s whose answer was lost while the phone slept: sent again only if nothing can be paid twice',
  (_, t, times, shown) => {
    expect_inquiries(['CS_NOTICE_INFO'])
    answers = [[undefined], [OK]]
    cs_data({ t })
    clock.step(SECOND)
    // The line has broken and the repeat is not yet due when the phone falls asleep, so the loader
    // must decide on waking whether a repeat is still allowed.
    clock.sleep(600 * SECOND)
    clock.step(100 * SECOND)
    // `messages[1]` is what follows the first notice about the break: the final message for the
    // purchase, nothing for the look, which is answered on its second sending.
    expect([sent.length, messages[1]?.slice(-2), left_over()]).toEqual([times, shown, []])
  },
)

test('a server that is still at it for ever keeps a purchase from her for a few minutes only', () => {
  const stuck = '{"ret":1}'
  answers = Array.from({ length: 99 }, () => [stuck])
  for (let tap = 0; tap < 7; tap++) {
    cs_data({ t: 7 })
    clock.step(60 * SECOND)
  }
  // Later entries overwrite earlier ones in a Map, so each id keeps the minute of its last
  // sending: one at 250,000 ms gives 4.
  const ids = new Map(sent.map(({ at, form }) => [form.get('request_id'), Math.floor(at / 60 / SECOND)]))
  // The first id is last sent in the fifth minute. After that a tap starts a request with a new id
  // instead of waiting on for the stuck one.
  expect([...ids.values()]).toEqual([4, 6])
})

test('a login that came spoilt is asked for as a new request: a known one would be answered as before', () => {
  const t = OZ_NETS.CS_SERVER_INFO
  // The first answer lacks the server list and the user data. Only the second is whole, so the
  // feature hears of the login once.
  answers = [[`{"data":{"t":"${t}"}}`], [`{"data":{"t":"${t}","server_list":[{"id":1}],"user_info":{}}}`]]
  cs_data({ t })
  clock.step(10 * SECOND)
  expect([new Set(sent.map(({ form }) => form.get('request_id'))).size, told.length]).toEqual([2, 1])
})

/** What a server answers whose clock is so many seconds ahead, if it does after so long. */
const told_ahead = (ahead: number, after = 0): string => {
  // `after` is the moment, in milliseconds from now, at which the server writes its answer. The
  // result is in seconds, as answers carry it.
  const time = (clock.epoch() + after) / SECOND + ahead
  // The time stands both in the batch and in its entry, so neither place may lead the clock
  // astray.
  return JSON.stringify({ time, data: { t: 9999, data: [{ time, data: { t: '8' } }] } })
}

test.each([
  ['an answer that was long on its way', 20, 0],
  ['an answer that was long on its way back', 0, 20],
])('the clock does not follow %s, but no wrong one stays', (_, there, back) => {
  const ask = (text: string, after = 0): number => {
    answers = [[text, after * SECOND]]
    cs_data({ pt: [8], ps: [{}] })
    // More than the slowest answer's 20 seconds, but less than the 27 after which a repeat would
    // go out.
    clock.step(25 * SECOND)
    return Math.round((time.now() - clock.epoch()) / SECOND)
  }
  expect(ask(told_ahead(-60))).toBe(-60)
  // The server wrote its time somewhere between sending and arrival, which leaves a range for the
  // difference. With 20 seconds on the way back the range is -80 to -60, on the way there -60 to
  // -40. The known -60 fits both and stays.
  expect(ask(told_ahead(-60, there * SECOND), there + back)).toBe(-60)
  // One server was ahead of all others, and from then on the line is slow.
  expect(ask(told_ahead(30))).toBe(30)
  // Now the known 30 lies outside the range and moves to its nearest edge: 20 for a range of 0 to
  // 20, and 0 for one of -20 to 0.
  expect(ask(told_ahead(0, there * SECOND), there + back)).toBe(there)
})

test('what a server repeats tells an old time, also in a batch', () => {
  const now = time.now()
  // The time is fixed here, before the first sending, but arrives only with the repeat some 4
  // seconds later. Followed, it would set the clock back by that much.
  answers = [[undefined], [told_ahead(0)]]
  cs_data({ pt: [8], ps: [{}] })
  clock.step(10 * SECOND)
  expect(time.now()).toBe(now + 10 * SECOND)
})

test('a batch that is answered by message id belongs to its requests, in their order', () => {
  const { CS_BUY_INFO, CS_NOTICE_INFO } = OZ_NETS
  // Sorted downwards on purpose: an object lists whole-number keys upwards, so the answer's own
  // order is the reverse of the requests'.
  const pt = [CS_BUY_INFO, CS_NOTICE_INFO].sort((one, other) => Number(other) - Number(one))
  const requests: unknown[] = []
  const hear = () => requests.push(asked())
  fresh_page([{ [OZ_NETS.SC_BUY_INFO]: hear, [OZ_NETS.SC_NOTICE_INFO]: hear }])
  const data = Object.fromEntries(pt.map((t) => [t, { ret: '0', data: { t } }]))
  answers = [[JSON.stringify({ data: { t: '9999', data } })]]
  cs_data({ pt, ps: [{ id: 1 }, { id: 2 }] })
  clock.step(SECOND)
  // Each answer must find the fields of its own request, `ps` matching `pt` by place, and they
  // must be heard in the order of asking.
  expect(requests).toEqual(pt.map((t, index) => ({ t, id: index + 1 })))
})

test('an outcome gets a number that was sent as a text as a number, and digits that she has typed as a text', () => {
  const { CS_FRIEND_BEIZHU, SC_FRIEND_BEIZHU } = OZ_NETS
  const heard: unknown[] = []
  const name_friend = answer<'SC_FRIEND_BEIZHU'>({
    // @ts-expect-error: a number equals no text.
    other: (_, { request }) => heard.push(request, request.to_id === '7'),
  })
  fresh_page([{ [SC_FRIEND_BEIZHU]: name_friend }])
  expect_texts(texts)
  // The break forces a second sending, which shows that turning fields into numbers for the
  // outcome does not change what is sent.
  answers = [[undefined], [JSON.stringify({ data: { t: CS_FRIEND_BEIZHU, state: 1 } })]]
  const request = { t: CS_FRIEND_BEIZHU, to_id: '7', beizhu: '123' }
  cs_data(request)
  clock.step(10 * SECOND)
  // `to_id` arrives as 7, while `beizhu` stays '123' because she may have typed digits as a name.
  expect(heard).toEqual([{ ...request, to_id: 7 }, false])
  // The conversion works on a copy: the caller's object keeps its text.
  expect(request.to_id).toBe('7')
  expect(sent.map(({ form }) => [form.get('to_id'), form.get('beizhu')])).toEqual([
    ['7', '123'],
    ['7', '123'],
  ])
})

test('a table that arrives broken is asked for again, and nothing of it is kept', () => {
  ApiTool.add_json('{"data":[["name","ver","bundle"],["LEVEL","1",""]]}', 'JSONVER')
  // The first text breaks off inside the row with id 1. The table must end up with id 2 alone, and
  // the callback is called once, with the table's name.
  answers = [['{"data":[["id"],[1'], ['{"data":[["id"],[2]]}']]
  NetLoader.GET_OZ_LOADER({ type: 'json', param: { t: 'LEVEL' }, cb: (name) => told.push(name) })
  clock.step(60 * SECOND)
  expect([told, ApiTool.getAPI('LEVEL'), left_over()]).toEqual([['LEVEL'], [{ id: 2 }], []])
})

test('a table that is gone, whoever asks for it, has the page look for a new version', () => {
  const oz_recover = vi.fn()
  vi.stubGlobal('oz_recover', oz_recover)
  onTestFinished(() => void vi.unstubAllGlobals())
  ApiTool.add_json('{"data":[["name","ver","bundle"],["LEVEL","1",""]]}', 'JSONVER')
  // Three breaks use up the tries. `oz_recover` must be called once for the table, not once for
  // each break.
  answers = [[undefined], [undefined], [undefined]]
  NetLoader.GET_OZ_LOADER({ type: 'json', param: { t: 'LEVEL' } })
  clock.step(60 * SECOND)
  expect(oz_recover.mock.calls).toEqual([['gone']])
})

test('an equal request joins the one under way; another field makes another request', () => {
  const calls: string[] = []
  const order = (kind: string, param: NetRequest) =>
    NetLoader.GET_OZ_LOADER({ type: 'net', param, cb: () => calls.push(kind) })
  answers = [[OK], [OK], [OK], [OK]]
  order('first', { t: 7, id: 1 })
  // Equal to the first although the fields stand in another order, the numbers are texts and
  // `skip` is added: none of these makes a request of its own.
  order('joined', { skip: true, id: '1', t: '7' })
  order('other', { t: 7, id: 2 })
  // A batch is compared by its entries too. The next one differs only in the id inside `ps` and
  // must be sent separately.
  order('batch', { t: 9999, pt: [7], ps: [{ id: 1 }] })
  order('batch with other fields', { t: 9999, pt: [7], ps: [{ id: 2 }] })
  clock.step(SECOND)
  expect(sent.length).toBe(4)
  expect(calls).toEqual(['first', 'joined', 'other', 'batch', 'batch with other fields'])
})

test.each([
  ['Home', ['Home'], true],
  ['Map', ['Home'], false],
  ['Map', ['Home', 'Map'], true],
])('in %s an answer to a batch asked for in %s finds her there: %s', (scene, places, there) => {
  const seen = vi.fn(() => still_here())
  fresh_page([{ [OZ_NETS.SC_NOTICE_INFO]: seen }])
  // One answer only: when she asks again from Map, that request has to join the one from Home and
  // add its place to it.
  answers = [[`{"data":{"t":9999,"data":[{"ret":0,"data":{"t":${OZ_NETS.CS_NOTICE_INFO}}}]}}`]]
  for (const place of places) {
    AppConfig.CURR_SCENE_ID = place
    cs_data({ pt: [OZ_NETS.CS_NOTICE_INFO], ps: [{}] })
  }
  AppConfig.CURR_SCENE_ID = scene
  clock.step(SECOND)
  // The handler runs once, and its view of where she is holds only while the answer is dealt with.
  // Afterwards `still_here` is true again.
  expect([seen.mock.results.map(({ value }) => value), still_here()]).toEqual([[there], true])
})

test('200 requests at once each get their own end, however the others fare', () => {
  const ends: unknown[] = []
  const ids = Array.from({ length: 200 }, (_, id) => id)
  // Every fourth request gets silence; the others are answered in reverse order, id 199 after 1 ms
  // and id 1 after 199 ms.
  answers = ids.map((id) => [id % 4 ? `{"id":${id}}` : null, 200 - id])
  for (const id of ids) NetLoader.GET_OZ_LOADER({ type: 'net', param: { t: 7, id }, cb: (end) => (ends[id] = end) })
  clock.step(100 * SECOND)
  // The strict comparison tells an end of undefined from a missing one, so a callback that was
  // never called would show.
  expect(ends).toStrictEqual(ids.map((id) => (id % 4 ? { id } : undefined)))
  // The 50 silent requests are sent twice more each, which makes 300 sendings.
  expect([sent.length, left_over()]).toEqual([200 + 50 * 2, []])
})

test('a throttled message goes once a day, but again at once after a failure', () => {
  // What the feature gets in place of an answer when its message is held back.
  const dealt = expect.objectContaining({ state: -9999 })
  answers = [[undefined], [undefined], [undefined], ['{"ret":0}']]
  cs_data({ t: 1001 })
  clock.step(20 * SECOND)
  cs_data({ t: 1001 })
  clock.step(SECOND)
  cs_data({ t: 1001 })
  // Three failed sendings and one success make 4. The third call sends nothing, yet its feature is
  // told at once, so that nobody waits for an answer.
  expect([sent.length, told]).toEqual([4, [dealt]])

  for (const t of ['1004', '4714']) cs_data({ t })
  // Clears the log while both messages are still under way; they then fail for want of an answer,
  // and both may be sent again below.
  clear_loader_log(auto_type.zero)
  clock.step(90 * SECOND)
  answers = [['{"ret":0}'], ['{"ret":0}']]
  for (const t of ['1004', '4714']) cs_data({ t })
  clock.step(SECOND)
  const before = sent.length
  clear_loader_log(auto_type.zero)
  for (const t of ['1004', '4714']) cs_data({ t })
  // The change of day at `zero` frees 1004 alone; 4714, whose rule is `dawn`, stays held back.
  expect(sent.slice(before).map(({ form }) => form.get('t'))).toEqual(['1004'])
})

test.each(['{"ret":-1}', 'null'])('a batch with the entry %s ends, and only that message may go again', (entry) => {
  answers = [[`{"data":{"t":9999,"data":[{"ret":0},${entry}]}}`]]
  const cb = vi.fn()
  NetLoader.GET_OZ_LOADER({ type: 'net', param: { t: 9999, pt: [1103, 1124], ps: [{}, {}] }, cb })
  clock.step(SECOND)
  // An entry that is null must not keep the batch from ending or make it end twice.
  expect(cb).toHaveBeenCalledOnce()
  for (const t of [1103, 1124]) cs_data({ t })
  for (const t of [1103, 1124]) cs_data({ t })
  expect(sent.map(({ form }) => form.get('t'))).toEqual(['9999', '1103', '1124'])
})

// The first text is not valid JSON, since SECRET has no quotes; the second parses and holds the
// secrets in its fields. Both ways into the log have to hide them.
test.each(['{"id_card_bef":SECRET}', '{"ret":REPEAT,"data":{"key":"SECRET","id_card_bef":"SECRET","code":"SECRET"}}'])(
  'the log tells nothing secret of the answer %s',
  (text) => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => {})
    vi.stubGlobal('ozdebug', ['buginfo'])
    onTestFinished(() => {
      log.mockRestore()
      vi.unstubAllGlobals()
    })
    answers = [[text.replace('REPEAT', String(RET.repeat))]]
    cs_data({ t: 7 })
    clock.step(SECOND)
    // Exactly one line with one argument is expected, so the log may not simply stay silent
    // either.
    expect(log.mock.calls).toEqual([[expect.not.stringContaining('SECRET')]])
  },
)

test('a guide step holds taps back for a moment, or until it ends, however it ends', () => {
  const heard: unknown[] = []
  stand_in('GuideProxy', { check_net_wait: (event: unknown) => heard.push(event) })
  OZ_MARK.IN_GUIDE = 5
  cs_data({ t: OZ_NETS.CS_GUIDE_STEP })
  expect(touch.free).toBe(false)
  clock.step(3 * SECOND)
  // No answer has come yet: the hold ends by itself, so a slow line can't leave her unable to tap
  // during the guide.
  expect(touch.free).toBe(true)
  // 82 seconds in all, past the 81 at which the last of three sendings is given up. That end must
  // not block taps again.
  clock.step(79 * SECOND)
  expect([touch.free, left_over()]).toEqual([true, []])
  answers = [[`{"data":{"t":"${OZ_NETS.CS_GUIDE_STEP}"}}`]]
  cs_data({ t: OZ_NETS.CS_GUIDE_STEP })
  clock.step(SECOND)
  // Only the answered step is reported to the guide; the one given up has left no event.
  expect([touch.free, heard]).toEqual([true, [{ key: 'api', val: OZ_NETS.CS_GUIDE_STEP }]])
})

test('an answer that is for its caller alone reaches no feature, and the caller may ask again at once', () => {
  answers = [[`{"data":{"t":${OZ_NETS.CS_NOTICE_INFO}}}`], [OK]]
  // The callback asks for the same message from within the end of the first request. That one must
  // already be closed, or the new request would join it and never be sent.
  NetLoader.GET_OZ_LOADER({ type: 'pnet', param: { t: 5 }, nop: true, cb: () => cs_data({ t: 5 }) })
  clock.step(SECOND)
  expect([sent.length, told]).toEqual([2, []])
})

test('a place that she wishes to enter opens although its data were on their way for a red dot', () => {
  let opened = 0
  fresh_page([
    { [OZ_NETS.SC_NOTICE_INFO]: () => fronts.scene_change('MainScreen') },
    { [OZ_NOTICE.SCENE_CHANGE]: () => opened++ },
  ])
  expect_inquiries(['CS_NOTICE_INFO'], ['CS_NOTICE_INFO'])
  // Takes the registration back, so that it does not reach into later tests.
  onTestFinished(() => expect_inquiries([]))
  answers = [[`{"data":{"t":${OZ_NETS.CS_NOTICE_INFO}}}`], [`{"data":{"t":${OZ_NETS.CS_NOTICE_INFO}}}`]]
  cs_data({ t: OZ_NETS.CS_NOTICE_INFO })
  // Comes while the first request is still unanswered. Its wish to enter must count for the
  // answer, though the first caller had none.
  cs_data({ t: OZ_NETS.CS_NOTICE_INFO, enters: true })
  clock.step(SECOND)
  expect(opened).toBe(1)
  cs_data({ t: OZ_NETS.CS_NOTICE_INFO, skip: true })
  clock.step(SECOND)
  // The handler asks for the scene change again, but no request wished to enter this time, so
  // nothing opens.
  expect(opened).toBe(1)
})

test.each([
  ['she waits', 'MainScreen', 2],
  ['she has gone elsewhere', 'TeamScreen', 1],
])('a way in of two steps goes on only while %s', (_, scene, requests) => {
  fresh_page([
    {
      [OZ_NETS.SC_NOTICE_INFO]: () => fronts.enter_by({ t: OZ_NETS.CS_SERVER_INFO, member_id: 0 }),
      [OZ_NETS.SC_SERVER_INFO]: () => {},
    },
  ])
  AppConfig.CURR_SCENE_ID = 'MainScreen'
  answers = [[`{"data":{"t":${OZ_NETS.CS_NOTICE_INFO}}}`], [OK]]
  cs_data({ t: OZ_NETS.CS_NOTICE_INFO, enters: true })
  // She moves before the first answer arrives. Its handler then calls `enter_by`, which sends the
  // second request only if she is still where she asked.
  AppConfig.CURR_SCENE_ID = scene
  clock.step(SECOND)
  expect(sent).toHaveLength(requests)
})
