/*
 * Plays the way from the start screen into the game against a fake line: `http.send` notes each
 * message in `asked` and answers it from ANSWERS after a delay of 50, unless `lost` swallows it. A
 * test first sets what the server knows, then calls open_page, show and log_in, mostly go_through,
 * and at last enter, which taps the button. The outcome is read from `asked` and from `scenes`,
 * the scene changes that a mediator notes. These variables are shared by the tests, so beforeEach
 * sets them back. Time moves by `pass` alone, and each wait must outlast the answers it is there
 * for.
 */
import { beforeEach, expect, test } from 'vitest'
import { open_features } from '#boot/features'
import { AppConfig } from '#core/config/AppConfig'
import { facade } from '#core/facade/facade'
import { register_proxy } from '#core/facade/proxies'
import { entries } from '#core/host/entries'
import { LoginCommand } from '#core/host/login'
import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { http } from '#core/net/http'
import { pack } from '#core/pack'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { touch } from '#core/touch'
import { LayerManager } from '#core/views/LayerManager'
import { view_queue } from '#core/views/view_queue'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import { GameCommand } from '#player/state/GameCommand'
import { game_proxy } from '#player/state/GameProxy'
import { AlertView } from '#ui/base/AlertView'
import { open_game, pass } from '#ui/base/testing'
import core from '../../../content/lang/core.json'
import login from '../../../content/lang/login.json'
import player from '../../../content/lang/player.json'
import { agreement } from './agreement'
import { NoticeView } from './NoticeView'
import { StartScreen } from './StartScreen'
import { server_entries } from './servers'
import { UserAgreementAlert } from './UserAgreementAlert'
import { XuanfuAlert } from './XuanfuAlert'

const { CS_SERVER_INFO, CS_USER_INFO, CS_CREATE_ROLE, CS_DELETE_ACCOUNT, CS_NOTICE_INFO } = OZ_NETS
/**
 * Her id 7 is also what CS_CREATE_ROLE answers, so a test that must tell two roles apart gives the
 * other one a different id, such as 8.
 */
const ROLE = { user_id: 7, name: 'Lan', level: 3 }

/** What the server knows of the member, and ids of the messages it got. */
let roles: Record<string, object>
let asked: string[]
/** Answers that the line swallows, by message. */
let lost: Record<string, number>
/**
 * Names of the scenes in the order they came. Comparing with exactly ['MainScreen'] therefore also
 * shows that she was not led in twice.
 */
let scenes: unknown[]
let servers: object[]
/** The server that was played last, or when each was, if it is not her role's. */
let last: number | object | string
/** State of the answer to a new role. */
let created: number

/**
 * These are functions because they run when the answer arrives, not when it is asked for: a test
 * may change `roles`, `servers` or `created` midway, and the next answer has it.
 */
const ANSWERS: Record<string, () => object> = {
  // With `last` at 0 the first key of `roles` is sent: '1' for { 1: ROLE }. Without roles it is
  // undefined, and JSON leaves the field out.
  [CS_SERVER_INFO]: () => ({ key: 'k', server_list: servers, user_info: roles, last: last || Object.keys(roles)[0] }),
  [CS_USER_INFO]: () => ({ state: 1, user_id: Main.USER_ID, guide: null }),
  [CS_CREATE_ROLE]: () => ({ state: created, user_id: 7, guide: null }),
  // The role goes before the answer is given, so a server list that comes later has none either.
  [CS_DELETE_ACCOUNT]() {
    roles = {}
    return { state: 1 }
  },
  [CS_NOTICE_INFO]: () => ({ plat_id: 0, data: [] }),
}

beforeEach(() => {
  ;[roles, asked, lost, scenes] = [{ 1: ROLE }, [], {}, []]
  ;[servers, created, last] = [[{ id: 1, name: 'S1' }], 1, 0]
  // The consent is kept in a module variable that outlives a test. Without this, member "a" of the
  // next test would count as having agreed already.
  agreement.forget()
  http.send = ({ form }, done) => {
    const t = new URLSearchParams(form).get('t') ?? ''
    asked.push(t)
    // Counts down per message. With 3 the values are 2, 1 and 0, all swallowed, and the fourth
    // sending gets -1 and is answered; a message that is not listed starts at -1.
    lost[t] = (lost[t] ?? 0) - 1
    // `done` is not called at all, as on a dead line, so the sender has to notice the silence by
    // itself.
    if (lost[t] >= 0) return { abort() {} }
    // A message without an entry in ANSWERS still succeeds, with nothing but its own `t`.
    const timer = clock.after(50, () => done(JSON.stringify({ ret: 0, data: [{ t, ...ANSWERS[t]?.() }] })))
    return { abort: () => clock.cancel(timer) }
  }
})

/** Everything up to the moment before the first screen. */
async function open_page(build: object = {}): Promise<void> {
  await open_game({ StartScreen, UserAgreementAlert, NoticeView, XuanfuAlert, AlertView }, [GameCommand, LoginCommand])
  // `build` comes last: { OZTag: 'test' } replaces 'dev' and leaves the platform and version as
  // they are.
  Object.assign(AppConfig, { OZTag: 'dev', GamePlatform: 'pc', VERSION: '1' }, build)
  Object.assign(Lang, core, login, player)
  register_proxy('GameProxy', game_proxy())
  // Open_page sets `fetch` anew, so a test that wants it to fail must replace it afterwards.
  Object.assign(pack, { coming: null, fetch: async () => open_features() })
  facade.registerMediator({
    listNotificationInterests: () => [OZ_NOTICE.SCENE_CHANGE],
    handleNotification: ({ body }) => scenes.push((body as { sname: string }).sname),
  })
}

async function show(): Promise<StartScreen> {
  LayerManager.pre_screen('StartScreen')
  await pass(100)
  return LayerManager._screen_g.getChildAt(0) as StartScreen
}

async function log_in(id: string): Promise<void> {
  entries.initgame({ id, key: 'k' })
  await pass(200)
}

/** Whoever is asked agrees, once; notices are closed. */
async function go_through(): Promise<void> {
  // There is no gate on channels that ask for no consent, or when it was given before; the steps
  // below then do no harm, and one helper serves all channels.
  const gate = LayerManager.popedView.get('UserAgreementAlert') as UserAgreementAlert | undefined
  gate?.ok_b.emit('touchTap')
  await pass(300)
  fronts.close_pop('NoticeView')
  await pass(100)
}

/** Taps the start button, which must not be held back. */
async function enter(screen: StartScreen): Promise<void> {
  const { start_g } = screen
  // The middle of the button goes through stage coordinates into those of the screen, because
  // hitTest is asked of the screen.
  const { x, y } = start_g.toStage(start_g.width / 2, start_g.height / 2)
  const point = screen.toLocal(x, y)
  // Emitting a tap would work even on a covered button, so this check comes first: whatever else
  // the screen has at that point would be found instead.
  expect(screen.hitTest(point.x, point.y)).toBe(start_g)
  start_g.emit('touchTap')
  await pass(500)
}

/**
 * The channel tags themselves: entries that are not strings and names starting with GT_ drop out
 * as empty arrays.
 */
const CHANNELS = Object.entries(OZ_TAG).flatMap(([name, tag]) =>
  typeof tag === 'string' && !name.startsWith('GT_') ? [tag] : [],
)

test.each(['dev', 'test', ...CHANNELS])('channel %s lets a member in', async (OZTag) => {
  await open_page({ OZTag })
  const screen = await show()
  await log_in('a')
  await go_through()
  await enter(screen)
  expect(asked).toContain(CS_USER_INFO)
  expect(scenes).toEqual(['MainScreen'])
})

test('who taps before the server list has come is led in as soon as it is there', async () => {
  await open_page({ OZTag: OZ_TAG.VIVO_WD })
  const screen = await show()
  // No time passes between login and tap, so the server list, due after 50, is still on its way
  // when she taps.
  entries.initgame({ id: 'a', key: 'k' })
  await enter(screen)
  expect(scenes).toEqual(['MainScreen'])
})

test('who goes in while the notice board comes by itself is not held back, and the board stays away', async () => {
  await open_page({ OZTag: OZ_TAG.VIVO_WD })
  const screen = await show()
  const { start_g } = screen
  entries.initgame({ id: 'a', key: 'k' })
  // Goes in small steps to stop while the board is being loaded but is not yet open.
  while (view_queue.loadScreen !== 'NoticeView') await pass(10, 10)
  const { x, y } = start_g.toStage(start_g.width / 2, start_g.height / 2)
  // Asks the whole stage, not only the screen, so a cover in any layer above the button would be
  // noticed.
  expect(touch.free && app.stage.hitTest(x, y) === start_g).toBe(true)
  await enter(screen)
  expect(LayerManager.popedView.size).toBe(0)
  expect(scenes).toEqual(['MainScreen'])
})

test('a tap on the start button leads in although the notice board has opened under the finger', async () => {
  await open_page({ OZTag: OZ_TAG.VIVO_WD })
  const { start_g } = await show()
  // Measured before the board opens, as the finger aims at the button she still sees.
  const { x, y } = start_g.toStage(start_g.width / 2, start_g.height / 2)
  entries.initgame({ id: 'a', key: 'k' })
  while (!LayerManager.popedView.has('NoticeView')) await pass(10, 10)
  // A real touch instead of an emitted tap: it lands on whatever lies on top, which is the case to
  // be tried here.
  app.touch.begin(1, x, y)
  app.touch.end(1, x, y, clock.now())
  await pass(500)
  expect(LayerManager.popedView.size).toBe(0)
  expect(scenes).toEqual(['MainScreen'])
})

test('the notice board that she has opened herself can be closed at once', async () => {
  await open_page({ OZTag: OZ_TAG.VIVO_WD })
  await show()
  await log_in('a')
  // Closes a board that came by itself, so that the loop below waits for the one she opens.
  await go_through()
  fronts.pop_view('NoticeView')
  while (!LayerManager.popedView.has('NoticeView')) await pass(10, 10)
  // No time passes between the opening, the touch in the corner and the check: the board must
  // close within the touch itself.
  app.touch.begin(1, 5, 5)
  app.touch.end(1, 5, 5, clock.now())
  expect(LayerManager.popedView.size).toBe(0)
})

const refuse = () => {
  throw new Error('The device refuses')
}
/**
 * Property descriptors, not plain values, because on the first device the mere reading of
 * `localStorage` has to throw.
 */
const DEVICES: Record<string, PropertyDescriptor> = {
  'forbids to store anything': { get: refuse },
  'is full': { value: { getItem: () => null, setItem: refuse } },
  'has stored nonsense': { value: { getItem: () => '\u0000{"_|', setItem: () => {} } },
}

test.each(Object.keys(DEVICES))('a device that %s keeps nobody out', async (device) => {
  await open_page()
  // `configurable` lets the next device take the place of this one; without it the second
  // definition would throw.
  Object.defineProperty(globalThis, 'localStorage', { ...DEVICES[device], configurable: true })
  await log_in('a')
  const screen = await show()
  await go_through()
  await enter(screen)
  expect(scenes).toEqual(['MainScreen'])
})

test.each(['pc', 'phone'])('no answer at all on a %s: another tap asks once more', async (GamePlatform) => {
  // Three sendings of each message are lost. The long waits let the client use them up, and the
  // last tap must then get in within the 500 that `enter` waits.
  lost = { [CS_SERVER_INFO]: 3, [CS_USER_INFO]: 3 }
  await open_page({ GamePlatform })
  const screen = await show()
  await log_in('a')
  await go_through()
  await pass(90_000, 3000)
  await enter(screen)
  await pass(90_000, 3000)
  expect(scenes).toEqual([])
  await enter(screen)
  expect(scenes).toEqual(['MainScreen'])
})

test('a new member whom nobody asks anything is led in by herself, once', async () => {
  roles = {}
  servers = [{ id: 1, name: 'S1', is_new: 1 }]
  // A state other than 1 keeps her on the start screen, where a second attempt by itself would
  // show up in the count.
  created = 5
  await open_page({ OZTag: OZ_TAG.VIVO_WD })
  const screen = await show()
  await log_in('a')
  await pass(2000)
  // The refresh is the temptation: it must not create a role again, though she still has none.
  fronts.fresh_view(undefined, 'StartScreen')
  await pass(1000)
  expect(asked.filter((t) => t === CS_CREATE_ROLE).length).toBe(1)
  created = 1
  fronts.close_pop('NoticeView')
  await enter(screen)
  expect(scenes).toEqual(['MainScreen'])
})

test('another account has its own consent, servers and roles', async () => {
  await open_page()
  const screen = await show()
  await log_in('a')
  await go_through()
  // Changed before the account is, so that the list fetched for "b" already holds S4 and role 8.
  servers = [{ id: 4, name: 'S4' }]
  roles = { 4: { ...ROLE, user_id: 8 } }
  entries.call_Internal({ type: 'midchanged', mid: 'b', key: 'k2' })
  await pass(300)
  expect(LayerManager.popedView.has('UserAgreementAlert')).toBe(true)
  expect([screen.c_ser_t.text, screen.userid_l.text]).toEqual(['4区 ・ S4', 'MID:b'])
  await go_through()
  await enter(screen)
  expect(Main.USER_ID).toBe(8)
})

test('the server that she has chosen stays when the screen is refreshed', async () => {
  servers = [1, 2].map((id) => ({ id, name: `S${id}` }))
  await open_page()
  const screen = await show()
  await log_in('a')
  await go_through()
  // The first entry is S2, while her role is on S1. Losing the choice in the second refresh would
  // bring S1 back.
  fronts.fresh_view({ ...server_entries()[0], type: 'select_server' }, 'StartScreen')
  fronts.fresh_view(undefined, 'StartScreen')
  expect(screen.c_ser_t.text).toBe('2区 ・ S2')
})

test.each([
  ['whose only server is not in the list', { 9: ROLE }, 9],
  ['whose role is not told', {}, 1],
  ['whose role is not told, but when she played', {}, { 1: { sid: 1, time: 50 } }],
  ['whose role is not told, but in a text when she played', {}, '{"1":{"sid":1,"time":50},"2":null}'],
])('%s begins anew when she has said so, and not by herself', async (_, told, played) => {
  roles = told
  last = played
  // `is_new` is 0 for S1 and 1 for S2.
  servers = [1, 2].map((id) => ({ id, name: `S${id}`, is_new: id - 1 }))
  await open_page({ OZTag: OZ_TAG.VIVO_WD })
  const screen = await show()
  await log_in('a')
  await go_through()
  // She declines first and accepts on the second tap, so a "no" must neither create a role nor
  // stop the question from coming again.
  for (const answer of ['exit_b', 'ok_b'] as const) {
    await enter(screen)
    expect(asked).not.toContain(CS_CREATE_ROLE)
    const question = LayerManager.popedView.get('AlertView') as AlertView
    // The question must name the server: from '2区 ・ S2' the last word, S2, is looked for.
    expect(question.str_t?.text).toContain(screen.c_ser_t.text.split(' ').at(-1))
    question[answer]?.emit('touchTap')
    await pass(500)
  }
  expect(scenes).toEqual(['MainScreen'])
})

test.each([
  ['a new member', {}, 0],
  ['who chooses another server', { 1: ROLE }, 2],
])('%s begins there without a question', async (_, told, chosen) => {
  roles = told
  servers = [1, 2].map((id) => ({ id, name: `S${id}` }))
  await open_page({ OZTag: OZ_TAG.VIVO_WD })
  const screen = await show()
  await log_in('a')
  await go_through()
  // No server has the id 0, so the new member finds no entry and keeps the server that the screen
  // proposes.
  const entry = server_entries().find(({ sid }) => sid === chosen)
  if (entry) fronts.fresh_view({ ...entry, type: 'select_server' }, 'StartScreen')
  await enter(screen)
  expect(asked).toContain(CS_CREATE_ROLE)
  // Nobody answers an AlertView here, so a question would leave her outside and fail the test.
  expect(scenes).toEqual(['MainScreen'])
})

test('whoever has deleted her only role is not led into a new one', async () => {
  servers = [{ id: 1, name: 'S1', is_new: 1 }]
  await open_page({ OZTag: OZ_TAG.VIVO_WD })
  const screen = await show()
  await log_in('a')
  await go_through()
  // Leaves her without a role on a new server, much like the newcomer who is led in by herself;
  // only her own tap may create one now.
  fronts.cs_data({ t: CS_DELETE_ACCOUNT, user_id: ROLE.user_id })
  await pass(2000)
  expect(asked).not.toContain(CS_CREATE_ROLE)
  fronts.close_pop('NoticeView')
  await enter(screen)
  expect(asked).toContain(CS_CREATE_ROLE)
})

test('the rest of the client does not come: the player is told, and may try again', async () => {
  await open_page({ OZTag: OZ_TAG.VIVO_WD })
  pack.fetch = () => Promise.reject(new Error('offline'))
  const screen = await show()
  await log_in('a')
  await go_through()
  await enter(screen)
  expect(LayerManager._guide_g.getChildByName('alert_g')?.numChildren).toBe(1)
  // The same button must work once the fetch does, without reloading the page.
  pack.fetch = async () => open_features()
  await enter(screen)
  expect(scenes).toEqual(['MainScreen'])
})
