/*
 * Tests how answers get the form of their type, and what becomes of a request whose answer can't
 * be used. `ask` drives the whole path, from `cs_data` through a replaced `http.send` and a
 * stepped clock to the listeners; the other tests hand an object to `shape_answer`, which changes
 * it in place, and compare. The forms given to `expect_answers` are module state that stays until
 * the next call, so a test sets them before it reads.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { logged } from '#core/log'
import { RET } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { fresh_page, left_over } from '#core/testing'
import { clock } from '#engine/clock'
import { http } from './http'
import { expect_inquiries } from './inquiries'
import { cs_data } from './NetLoader'
import { after_error } from './neterror'
import { BATCH, type NetReply } from './order'
import { expect_answers, shape_answer } from './shape'

/**
 * `name_of` finds an answer by its number with "_1" behind it, so the item itself must carry the
 * number without these two characters.
 */
const FLAGS = OZ_NETS.SC_FLAG_STATE.slice(0, -2)

/**
 * Lines logged as errors since the test began. `ask` has a `told` of its own, which holds the
 * levels of notices instead.
 */
let told: unknown[] = []
beforeEach(() => {
  told = []
  logged.error = (message) => told.push(message)
})

/** A page that asks once: how often it has sent the request, what features have heard, and what she was told to do. */
function ask(t: string, ...replies: NetReply[]) {
  const seen = { sent: 0, heard: [] as unknown[], told: [] as unknown[] }
  fresh_page([
    {
      [OZ_NETS.SC_SERVER_INFO]: ({ user_info }) => seen.heard.push(user_info),
      [OZ_NETS.SC_FLAG_STATE]: ({ redpoint }) => seen.heard.push(redpoint),
      [OZ_NOTICE.SHOW_TOP_UI]: ({ level }) => seen.told.push(level),
    },
  ])
  expect_answers({
    SC_SERVER_INFO: 'server_list*. user_info%.role',
    role: 'user_id ~',
    SC_FLAG_STATE: "redpoint*'",
  })
  http.send = (_, done) => {
    // The last reply is repeated once the others are used up, so a single one stands for a server
    // that gives the same answer every time.
    const reply = replies[Math.min(seen.sent++, replies.length - 1)]
    // Sending the reply as text gives each request a fresh copy, which matters because shaping
    // deletes and replaces fields in place. It also drops fields that are undefined, as on the
    // wire.
    const timer = clock.after(10, () => done(JSON.stringify(reply)))
    return { abort: () => clock.cancel(timer) }
  }
  cs_data({ t } as never)
  // Far longer than the 10 that one answer takes, so that repeated requests and the final notice
  // fall within it too.
  clock.step(20_000)
  expect(left_over()).toEqual([])
  return seen
}

// null for a list reads as an empty one, but a text that is no list is deleted, so features hear
// undefined. Neither makes the request go out again.
test.each([
  ['bad entries', ['mail', { key: 1 }, null, 'gsyj'], ['mail', 'gsyj']],
  ['no list', null, []],
  ['a text in the place of a list', '长'.repeat(60_000), undefined],
])('an answer with %s has been given: what can be read of it counts, and nobody asks again', (_, redpoint, heard) => {
  expect(ask(FLAGS, { data: [{ t: FLAGS, redpoint }] })).toEqual({ sent: 1, heard: [heard], told: [] })
})

// A `user_id` of 0 would make this answer useless, had it been asked for. `is_useless` looks only
// at the ids in the request.
test('what comes with another answer is no reason to ask for that again', () => {
  const user = { t: OZ_NETS.CS_USER_INFO, user_id: 0 }
  expect(ask(FLAGS, { data: [{ t: FLAGS, redpoint: [] }, user] })).toEqual({ sent: 1, heard: [[]], told: [] })
})

test('what nobody will ever hear of is named in the log', () => {
  const right = { t: FLAGS, redpoint: [] }
  ask(FLAGS, { data: [right] })
  expect(told).toEqual([])
  ask(FLAGS, { data: [right, { t: `${FLAGS}_1` }, { redpoint: [] }] })
  expect(told).toEqual([
    `The answer to ${FLAGS} has an item without the number of its message`,
    `No message has the number ${FLAGS}_1`,
  ])
})

const AWARD = { type: 4, id: 901, shuliang: 5 }

// Where undefined is expected, the field is deleted. The id 90071992547409931 stays a text because
// it is beyond 2^53, where a number would be rounded. `{ level: '2' }` in place of a list of
// heroes is one hero, since it has a named field and no record inside; `{ 9: {…} }` has only
// places, so its values are the entries. "4#901#5|2#0#50" is split at "|", then each part at "#",
// giving type 4, id 901, shuliang 5 for the first.
test.each([
  ['num', '12', 12],
  ['num', '', 0],
  ['num', '1|2', '1|2'],
  ['num', [], undefined],
  ['name', '12', '12'],
  ['name', 12, '12'],
  ['id', '12', 12],
  ['id', '90071992547409931', '90071992547409931'],
  ['id', '1|2', '1|2'],
  ['place', '0', 0],
  ['place', '', null],
  ['won', '0', false],
  ['won', 1, true],
  ['any', ['12'], ['12']],
  ['ids', { 4: '7', 5: 8 }, [7, 8]],
  ['ids', '[1,"2"]', [1, 2]],
  ['ids', '1,2', undefined],
  ['ids', '7|8', [7, 8]],
  ['ids', 7, [7]],
  ['ids', null, []],
  ['ids', '', []],
  ['num', null, 0],
  ['pairs', [['1', 2], { 0: 3 }, null], [[1, 2], [3]]],
  ['counts', ['3'], { 0: 3 }],
  ['counts', null, {}],
  ['counts', '', {}],
  ['heroes', { 9: { level: '2', name: '3', pets: [] } }, [{ level: 2, name: '3', pets: {} }]],
  ['heroes', [{ level: '2', pets: '{"5":{"level":"1"}}' }, -1], [{ level: 2, pets: { 5: { level: 1 } } }]],
  ['heroes', { level: '2' }, [{ level: 2 }]],
  ['heroes', { level: '2', pets: { 5: { level: '1' } } }, [{ level: 2, pets: { 5: { level: 1 } } }]],
  ['awards', '4#901#5|2#0#50', [AWARD, { type: 2, id: 0, shuliang: 50 }]],
  ['awards', '4#901#5;2#0#50', [AWARD, { type: 2, id: 0, shuliang: 50 }]],
  ['awards', ['4#901#5', ['4', 901, 5], { ...AWARD, shuliang: '5' }], [AWARD, AWARD, AWARD]],
  ['servers', { 3: '晴都', 8: { sid: '8' } }, ['晴都', { sid: 8 }]],
  ['mixed', ['7', { level: '2' }, '{"level":"3"}'], [7, { level: 2 }, { level: 3 }]],
  ['hero', [], {}],
  [
    'rival',
    {
      name: '7',
      query: [{ level: '60', growth: { HP: '0.50' }, HP: '1.5E+18' }],
      worn: '1|2',
      id: '90071992547409931',
    },
    { name: '7', query: [{ level: 60, growth: { HP: 0.5 }, HP: 1.5e18 }], worn: '1|2', id: '90071992547409931' },
  ],
  ['hero', [{ level: 2 }], undefined],
])('%s that comes as %j is read as %j', (field, sent, read) => {
  // Form 1 names itself in `pets`, so pets are read like heroes at any depth. `level` has no form
  // there and is therefore a number, while the "~" in form 2 lets unnamed fields of an award
  // through as they came.
  expect_answers({
    SC_FLAG_STATE:
      "name' id# place! won? any~ ids* pairs** counts% heroes*.1 hero.1 rival^ awards*.2 servers*|'.1 mixed*|#.1",
    1: "name' pets%.1",
    2: 'type id shuliang ~',
  })
  const item = { t: FLAGS, [field]: sent }
  shape_answer({ data: item })
  // Only the field under test is compared: the spread carries along the empty lists that shaping
  // adds for the others. `toEqual` takes an undefined field and a missing one as equal.
  expect({ ...item, [field]: read }).toEqual(item)
})

test('a list that an answer leaves out is empty, unless it may be missing; an empty record is none where there may be none', () => {
  // `kept` may be missing, so no empty list is added. The "-" makes an empty `hero` vanish, while
  // `form`, without it, stays as an empty record.
  expect_answers({ SC_FLAG_STATE: 'ids* counts% kept*- hero.1- form.1', 1: "name'" })
  const read = (fields: object) => {
    const item = { t: FLAGS, ...fields }
    shape_answer({ data: item })
    return item
  }
  const form = {}
  expect(read({ num: 3, hero: [], form })).toEqual({ t: FLAGS, num: 3, form, ids: [], counts: {} })
  // An answer with nothing but `t` and `state` tells only how the request went, so no lists are
  // added to it.
  for (const nothing of [{}, { state: 0 }]) expect(read(nothing)).toEqual({ t: FLAGS, ...nothing })
})

test('records in what she looks up have all their lists; in any other answer they may tell only what has changed', () => {
  expect_answers({ SC_BUY_INFO: 'hero.1', SC_FLAG_STATE: 'hero.1', 1: 'pets* ~' })
  expect_inquiries(['CS_BUY_INFO'])
  const read = (t: string) => {
    const item = { t, hero: { level: 2 } }
    shape_answer({ data: item })
    return item.hero
  }
  // The inquiry is read first on purpose of the comparison: `told_whole` is set anew for each
  // item, so the second answer must not inherit it.
  expect(read(OZ_NETS.CS_BUY_INFO)).toEqual({ level: 2, pets: [] })
  expect(read(FLAGS)).toEqual({ level: 2 })
})

test('whatever has no place in the type of its answer is named', () => {
  expect_answers({ SC_FLAG_STATE: 'heroes*.1 hero.1', 1: 'pets%.2', 2: "name'" })
  // 12 is no record and is named with its key. null is dropped without a word, because a server
  // may say in this way that there is nothing.
  const pets = { 5: 12, 6: null }
  shape_answer({ data: { t: FLAGS, heroes: [7, { pets }, null], hero: '1#2', num: [3], places: {} } } as NetReply)
  // An entry of a list is told without its place, so the 7 appears as "heroes", but a key of a
  // record is part of the path. "1#2" is lost because an award needs three numbers.
  const lost = ['heroes', 'heroes.pets.5', 'hero', 'num', 'places']
  expect(told).toEqual(lost.map((place) => `SC_FLAG_STATE.${place} can't be read`))
})

const login = (user_info: unknown, server_list: unknown) => ({
  data: [{ t: OZ_NETS.CS_SERVER_INFO, server_list, user_info }],
})
/**
 * Server 1 leads the list in each answer, so there is a server with a readable id, and what is
 * tested hangs on the roles and the further servers.
 */
const roles = (user_info: unknown, ...servers: unknown[]) =>
  login(user_info, [{ id: 1 }, ...servers.map((id) => ({ id }))])

// `{ 1: null }` would be empty once null is dropped, just like a new member's record. Counting the
// entries before shaping tells them apart: one came, none is left, so `user_info` is deleted and
// the answer asked for again.
test.each([-1, undefined, { 1: null }, { 1: { user_id: 7 }, 2: 5 }, { null: { user_id: 7 } }])(
  'a member whose roles are %j is not taken for a new one',
  (spoilt) => {
    expect(ask(OZ_NETS.CS_SERVER_INFO, roles(spoilt), roles({}))).toEqual({ sent: 2, heard: [{}], told: [] })
    // When the same spoilt answer comes three times, asking ends: no feature hears of it, and she
    // is told to reload.
    const lost = { sent: 3, heard: [], told: [after_error.reload] }
    expect(ask(OZ_NETS.CS_SERVER_INFO, roles(spoilt))).toEqual(lost)
  },
)

test('a server without a readable id may be hers', () => {
  const own = { 2: { user_id: 7 } }
  // An id of null, "x" or none is no number above 0, so the list is not whole and server 2 might
  // be the unreadable one.
  for (const id of [null, 'x', {}])
    expect(ask(OZ_NETS.CS_SERVER_INFO, roles(own, id), roles(own, 2))).toEqual({ sent: 2, heard: [own], told: [] })
  // Here the entry itself is no record and is left out: two came, one is left, and again the list
  // is not whole.
  for (const server of [null, 5, 'x'])
    expect(ask(OZ_NETS.CS_SERVER_INFO, login(own, [{ id: 1 }, server]), roles(own, 2)).sent).toBe(2)
  // The role's server 2 is in the list, so an unreadable one beside it does no harm.
  expect(ask(OZ_NETS.CS_SERVER_INFO, roles(own, 2, null))).toEqual({ sent: 1, heard: [own], told: [] })
  // Everything in this list can be read and server 2 is not among it, so it is missing for good
  // and asking again would not help.
  expect(ask(OZ_NETS.CS_SERVER_INFO, roles(own, 3))).toEqual({ sent: 1, heard: [own], told: [] })
})

test('her roles may be written as a text', () => {
  const own = { 1: { user_id: 7 } }
  expect(ask(OZ_NETS.CS_SERVER_INFO, roles(JSON.stringify(own)))).toEqual({ sent: 1, heard: [own], told: [] })
})

// Nothing is counted in any of these before shaping, and none is left after it, so the empty
// record is believed. A `user_info` that is absent altogether is asked for again instead.
test('where a server says of a new member that she has no roles in its own way, she begins one', () => {
  for (const none of [null, [], {}, '', '[]', '{}', 'null']) {
    expect(ask(OZ_NETS.CS_SERVER_INFO, roles(none))).toEqual({ sent: 1, heard: [{}], told: [] })
  }
})

test.each([
  ['a barred account', { ret: RET.forbid }, after_error.nothing],
  ['a minor whose time is over', { ret: RET.Antiaddiction3 }, after_error.nothing],
  ['a full server', { ret: RET.redheart2, msg: '服务器已满' }, after_error.nothing],
  ['a server that is being updated', { ret: -2, msg: '10:00' }, after_error.reload],
  ['a login that is no longer valid', { ret: 99, msg: 'repeat login' }, after_error.login],
])('%s is refused at once, and told why', (_, refusal, level) => {
  // These requests are refused both directly and inside a batch, where the outer reply carries no
  // code and the refusal sits in an inner one. Either way there must be one send and one notice.
  for (const t of [OZ_NETS.CS_SERVER_INFO, OZ_NETS.CS_USER_INFO, OZ_NETS.CS_CREATE_ROLE]) {
    const reply = { ...refusal, data: { t } }
    const told = { sent: 1, heard: [], told: [level] }
    expect(ask(t, reply)).toEqual(told)
    expect(ask(t, { data: [{ t: BATCH, data: [reply] }] })).toEqual(told)
  }
})

test('the start screen knows her roles and where she has played, before the features say what their answers hold', async () => {
  // A fresh copy of the module has its initial forms again; the one imported above has already
  // been given others by `expect_answers`.
  vi.resetModules()
  const start = await import('./shape')
  // `last` is JSON within the answer. Its form "|#%.visit" tries a record first and would take a
  // plain value otherwise.
  const last = JSON.stringify({ 3: { sid: '3', time: '50' }, 4: null })
  const item = { t: OZ_NETS.SC_SERVER_INFO.slice(0, -2), user_info: { 3: { user_id: '101', name: '7' } }, last }
  start.shape_answer({ data: item } as NetReply)
  expect(item).toMatchObject({ user_info: { 3: { user_id: 101, name: '7' } }, last: { 3: { sid: 3, time: 50 } } })
  // `toMatchObject` overlooks additional keys, so that the null under 4 is gone has to be checked
  // by itself.
  expect(Object.keys(item.last)).toEqual(['3'])
})
