/*
 * Plays the guide from end to end: sets small tables, logs a member in on a development server,
 * taps through the steps and asks what shows. `enter` must run before the other helpers, since it
 * fills the `page` and `guide` that they share. Entering again with the server of the last page
 * lets the player come back, so that progress has to survive on the server. Time moves only by
 * `clock.step`, which is why it follows the requests.
 */
import { expect, test } from 'vitest'
import { build } from '#core/config/build'
import { facade, notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { initgame } from '#core/host/login'
import { Main } from '#core/Main'
import { OZ_MARK } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { cs_data } from '#core/net/NetLoader'
import { set_table } from '#core/tables/testing'
import { type ViewClass, views } from '#core/views/registry'
import { open_page, type Playing } from '#dev/server/playing'
import { profile } from '#dev/server/profile'
import type { Player } from '#dev/server/World'
import { clock } from '#engine/clock'
import type { GuideProxy } from './GuideProxy'
import { wait_after } from './steps'

type GuideLine = readonly [id: number, gid: number, can_skip: number, jqid: string, scene?: string, condition?: string]
type StepLine = readonly [gkey: string, msg: string, wait?: string, next?: number]

let page: Playing
let guide: GuideProxy

/** Goes to whatever scene is asked for, and lets it ask for its step. */
const scenes = {
  listNotificationInterests: () => [OZ_NOTICE.SCENE_CHANGE],
  handleNotification({ body }: { body: unknown }) {
    // The scene has to be set before the step is asked for: `GuideProxy` compares it with the
    // row's scene and would otherwise ask for the same change again, without end.
    build.CURR_SCENE_ID = (body as { sname: string }).sname
    notice(OZ_NOTICE.GET_GUIDE, { sname: build.CURR_SCENE_ID })
  },
}

/** A page is opened with this guide, and the member logs in, for the first time or again. */
function enter(rows: readonly GuideLine[], steps: readonly StepLine[], server?: Playing['server']): void {
  page = open_page(server)
  guide = retrv('GuideProxy')
  // Rows that lead to a screen other than these two count as not built.
  views.only(Object.fromEntries(['MainScreen', 'AwayScreen'].map((name) => [name, Object as unknown as ViewClass])))
  facade.registerMediator(scenes)
  const info = rows.map(([id, gid, can_skip, jqid, scene = 'MainScreen', condition = '']) => {
    return { id, gid, can_skip, jqid, scene, condition }
  })
  // The tables come before the login, so that the guide finds its first row at once instead of
  // going off to load them.
  set_table('GUIDEINFO', info)
  const to_step = ([gkey, msg, wait = '', next = 0]: StepLine, id: number) => {
    // A step takes the scene of its row; with another one it would not be shown to the screen that
    // asks.
    const scene = info.find(({ jqid }) => jqid === gkey)?.scene ?? ''
    return { id, gkey, msg, wait, next, scene, touchrect: '' }
  }
  set_table('GUIDESTEP', steps.map(to_step))
  initgame({ id: 'new1' })
  clock.step(1000)
  Main.SER_ID = 1
  const known = page.server.world.account('new1').players[1]
  cs_data(known ? { t: OZ_NETS.CS_USER_INFO } : { t: OZ_NETS.CS_CREATE_ROLE, sid: 1, name: 'Lan' })
  clock.step(1000)
  cs_data({ t: OZ_NETS.CS_HERO_INFO })
  clock.step(1000)
}

/** What the shown step says; nothing when none shows. */
const shown = (): string | undefined => guide.c_step?.msg

function tap(): void {
  const step = guide.c_step
  if (!step) throw new Error('No step shows')
  guide.tap_step(step)
  // A step with a wait is not over with the tap: the event it waits for has to come through
  // `check_net_wait`.
  if (step.wait) return
  // `next` ends the whole row. Otherwise the following step of the row shows, and the row ends
  // when none is left.
  if (step.next) guide.next_guide()
  else guide.get_guide()
  clock.step(1000)
}

const THREE: GuideLine[] = [
  [1, 1, 0, 'one'],
  [2, 1, 1, 'two'],
  [3, 2, 1, 'three'],
]
const SAY: StepLine[] = [
  ['one', '1'],
  ['two', '2'],
  ['two', '2b'],
  ['three', '3'],
]

test.each([
  ['at the beginning', 0, '1'],
  ['in the middle of a group', 1, '1'],
  ['at the end of a group', 2, '3'],
  ['in the middle of the last row', 2, '3'],
])('who leaves %s finds the guide where it makes sense', (_, taps, expected) => {
  enter(THREE, SAY)
  // Row `two` has two steps, so 2 becomes 3 taps: '1', '2' and '2b', which finishes the first
  // group. A single tap ends only row `one`, and the group begins again.
  for (let tapped = 0; tapped < taps + Number(taps > 1); tapped++) tap()
  enter(THREE, SAY, page.server)
  expect([shown(), OZ_MARK.IN_GUIDE]).toEqual([expected, 5])
})

test('the guide ends in the palace, and does not begin again', () => {
  enter(THREE, SAY)
  for (const _ of SAY) tap()
  expect([OZ_MARK.IN_GUIDE, build.CURR_SCENE_ID]).toEqual([0, 'MainScreen'])
  enter(THREE, SAY, page.server)
  expect([shown(), OZ_MARK.IN_GUIDE, build.CURR_SCENE_ID]).toEqual([undefined, 0, 'MainScreen'])
})

test('who skips an explanation hears the next one, and that one never again; what she is not ready for waits', () => {
  const rows: GuideLine[] = [
    [1, 1, 1, 'one'],
    [2, 2, 1, 'two'],
    [3, 3, 1, 'three', 'MainScreen', 'level|3'],
  ]
  enter(rows, SAY)
  guide.leave_guide()
  clock.step(1000)
  expect(shown()).toBe('2')
  guide.leave_guide()
  expect([shown(), OZ_MARK.IN_GUIDE]).toEqual([undefined, 0])
  notice(OZ_NOTICE.GET_GUIDE, { sname: 'MainScreen' })
  expect(OZ_MARK.IN_GUIDE).toBe(0)
  retrv('GameProxy').user_lv = 3
  notice(OZ_NOTICE.GET_GUIDE, { sname: 'MainScreen' })
  expect([shown(), OZ_MARK.IN_GUIDE]).toEqual(['3', 5])
  // The new page learns the level from the server, whose own record has to be raised too.
  profile(page.server.world.account('new1').players[1] as Player).user_lv = 3
  enter(rows, SAY, page.server)
  expect([shown(), OZ_MARK.IN_GUIDE]).toEqual(['3', 5])
})

test('rows that lead to what is not built are passed over; after row 11 comes row 13', () => {
  const rows: GuideLine[] = [9, 10, 11, 13, 14].map((id) => [
    id,
    id,
    1,
    `row${id}`,
    id === 11 ? 'NowhereScreen' : undefined,
  ])
  enter([[1, 1, 1, 'first'], ...rows], [['first', 'first'], ...rows.map(([, , , jqid]): StepLine => [jqid, jqid])])
  // Row 9 counts as done, so 10 is next; 11 names a screen that is not registered.
  guide.init_guide_info(9)
  guide.get_guide()
  const seen = [shown()]
  while (OZ_MARK.IN_GUIDE) {
    tap()
    seen.push(shown())
  }
  expect(seen).toEqual(['row10', 'row13', 'row14', undefined])
})

test('a screen that asks again gets the same step, and nothing while a step is awaited', () => {
  enter(
    [[1, 1, 1, 'one']],
    [
      ['one', 'a', 'api|1234'],
      ['one', 'b'],
    ],
  )
  // Asking while a step shows repeats it and uses up nothing. After the tap the event is awaited,
  // and asking has no effect.
  notice(OZ_NOTICE.GET_GUIDE, { sname: 'MainScreen' })
  expect(shown()).toBe('a')
  tap()
  notice(OZ_NOTICE.GET_GUIDE, { sname: 'MainScreen' })
  guide.check_net_wait({ key: 'api', val: '1235' })
  expect(shown()).toBeUndefined()
  // A number meets a wait that is written as text.
  guide.check_net_wait({ key: 'api', val: 1234 })
  expect(shown()).toBe('b')
})

// The result is what is left to wait for, empty when all has happened. A `fix` wait can join
// several notices by "&" and drops the one that comes, here the second first, but only for events
// of type `fix`.
test.each([
  ['view|Bag', { key: 'view', val: 'Bag' }, ''],
  ['view|Bag', { key: 'api', val: 'Bag' }, 'view|Bag'],
  ['local_notice|ready|0', { key: 'local_notice', val: 'ready', type: 'fix' }, ''],
  ['fix|one&two', { key: 'local_notice', val: 'two', type: 'fix' }, 'fix|one'],
  ['fix|one&two', { key: 'local_notice', val: 'two' }, 'fix|one&two'],
  ['fix|one&two', { key: 'local_notice', val: 'three', type: 'fix' }, 'fix|one&two'],
  ['fix|two', { key: 'local_notice', val: 'two', type: 'fix' }, ''],
] as const)('of "%s", %o leaves "%s" to wait for', (wait, event, left) => {
  expect(wait_after(wait, event)).toBe(left)
})

test('a function is taught when it opens, once, also when the page is opened again', () => {
  const rows: GuideLine[] = [...THREE, [101, 101, 1, 'later', 'AwayScreen', 'level|4']]
  const steps: StepLine[] = [...SAY, ['later', 'new!']]
  enter(rows, steps)
  for (const _ of THREE) guide.leave_guide()
  const ask = () => notice(OZ_NOTICE.GET_GUIDE, { sname: 'MainScreen' })
  ask()
  expect(OZ_MARK.IN_GUIDE).toBe(0)
  retrv('GameProxy').user_lv = 4
  ask()
  // 20 marks a module guide, 5 the first hours.
  expect([shown(), OZ_MARK.IN_GUIDE, build.CURR_SCENE_ID]).toEqual(['new!', 20, 'AwayScreen'])
  clock.step(1000)
  enter(rows, steps, page.server)
  // The level was raised only on the page, so it is raised again. The lesson stays away because
  // one that can be skipped is recorded when it begins, not when it ends.
  retrv('GameProxy').user_lv = 4
  ask()
  expect(OZ_MARK.IN_GUIDE).toBe(0)
})

test('who has jumped past a lesson is taught it later', () => {
  enter([...THREE, [101, 101, 1, 'later', 'AwayScreen', 'stage|8']], [...SAY, ['later', 'new!']])
  const due = [7, 8, 10].map((stage) => {
    retrv('GameProxy').normal_fb_stage = stage
    // Without `launch` it only answers and begins nothing, so the same lesson can be asked about
    // three times.
    return guide.check_open_model()
  })
  expect(due).toEqual([false, true, true])
})

test('the choice of a companion is kept', () => {
  enter(THREE, SAY)
  notice(OZ_NOTICE.NEXT_GUIDE, { slt: 301 })
  clock.step(1000)
  enter(THREE, SAY, page.server)
  // 302 is the default, so 301 shows that the choice came back from the server.
  expect(guide.slt_role).toBe(301)
})
