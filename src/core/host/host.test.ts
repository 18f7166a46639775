/*
 * Drives login, logout and host messages through the same entries that the page and the shell
 * call, on a fresh page for each test. Requests, reloads and recoveries land in one list, `asked`,
 * in the order in which they happen; four kinds of notice land in `notices`. Delays pass by
 * clock.step, so a test decides which timers have fired before it looks at the lists.
 */
import { beforeEach, expect, test } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { facade, notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { Main, PlayerData } from '#core/Main'
import { OZ_MARK } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { http } from '#core/net/http'
import { fresh_page, stand_in } from '#core/testing'
import { view_queue } from '#core/views/view_queue'
import { clock } from '#engine/clock'
import { addPhoneListener } from './AppNativeTool'
import { entries } from './entries'
import { LoginTool } from './LoginTool'
import { LoginCommand } from './login'

const page = globalThis as unknown as Record<string, unknown>
/**
 * The function is put on the page by on_native, so a test calls addPhoneListener before it speaks
 * as the shell.
 */
const shell = (name: string, text: string) => (page.oz_shell_call as (name: string, text: string) => void)(name, text)

/** Messages asked for, by number; and notices with their bodies. */
let asked: string[]
let notices: [name: string, body: unknown][]

beforeEach(() => {
  fresh_page([LoginCommand])
  ;[asked, notices] = [[], []]
  // Each request is noted as number and member, such as "1001 a". The empty answer brings no
  // servers, so tests that need them known set `serds` themselves.
  http.send = ({ form }, done) => {
    asked.push(`${new URLSearchParams(form).get('t')} ${new URLSearchParams(form).get('member_id')}`)
    clock.after(10, () => done('{}'))
    return { abort() {} }
  }
  const names = [OZ_NOTICE.SHOW_TOP_UI, OZ_NOTICE.POP_VIEW, OZ_NOTICE.FRESH_VIEW, OZ_NOTICE.WX_IOS_PAY]
  facade.registerMediator({
    listNotificationInterests: () => names,
    handleNotification: ({ name, body }) => notices.push([name, body]),
  })
  stand_in('GameProxy', { serds: undefined })
  // This only notes the call and leaves the page running, so the timer that logout sets for
  // recover can still fire.
  page.oz_logout = () => asked.push('reload')
  page.oz_recover = (fault: string) => asked.push(`recover: ${fault}`)
  view_queue.coming = null
})

test('the host may log in twice, and as somebody else: each member is asked for once', () => {
  entries.initgame({ id: 'a', key: 'k', channelID: '' })
  // Without a key or channelID the second login leaves those of the first in place, as the next
  // check shows.
  entries.initgame({ id: 'a' })
  clock.step(100)
  expect([Main.MEMBEK_ID, Main.YY_CHANNEL_TAG]).toEqual(['k', ''])
  // With servers known, "a" is not asked for again. "b" is, because check_mid sees that the member
  // has changed, even though `serds` is still filled.
  retrv('GameProxy').serds = {}
  entries.initgame({ id: 'a' })
  entries.initgame({ id: 'b', ltype: 'guest' })
  expect(asked).toEqual(['1001 a', '1001 b'])
  expect(Main.IOS_LOGIN_TYPE).toBe(OZ_TAG.QV_IOS_GUEST)
})

test('whoever has logged out and comes back gets her servers again', () => {
  entries.initgame({ id: 'a' })
  clock.step(100)
  retrv('GameProxy').serds = {}
  // On the start screen this empties `serds` but not the member remembered in login.ts. The second
  // request for "a" therefore comes from the missing servers, not from a change of member.
  notice(OZ_NOTICE.GAME_LOGOUT)
  entries.initgame({ id: 'a' })
  expect(asked).toEqual(['1001 a', '1001 a'])
})

test('a page that will be loaded anew asks nothing until then, also when somebody else logs in', () => {
  entries.initgame({ id: 'a' })
  clock.every(1000, () => asked.push('timer'))
  entries.end()
  entries.initgame({ id: 'b' })
  clock.step(60_000)
  expect(asked).toEqual(['1001 a'])
})

test('an update of the server loads the start screen anew: no shell would log its player in again', () => {
  AppConfig.CURR_SCENE_ID = 'StartScreen'
  // The body `false` takes the branch that reloads even on the start screen, which otherwise would
  // only be reset.
  notice(OZ_NOTICE.GAME_LOGOUT, false)
  expect(asked).toEqual(['reload'])
})

test('where the host does not load the page anew after a logout, the page does so itself', () => {
  AppConfig.CURR_SCENE_ID = 'MainScreen'
  stand_in('ChatProxy', {})
  notice(OZ_NOTICE.GAME_LOGOUT)
  // The host has 10,000 ms to load the page anew: after 9000 nothing more has happened, and the
  // next step passes the limit.
  clock.step(9000)
  expect(asked).toEqual(['reload'])
  clock.step(60_000)
  expect(asked).toEqual(['reload', 'recover: asked'])
})

test('a shell without a login signs the player out once, and never reloads the start screen', () => {
  AppConfig.GamePlatform = 'phone'
  addPhoneListener()
  AppConfig.CURR_SCENE_ID = 'StartScreen'
  Main.MEMBER_ID = 'a'
  // A lone "$" carries neither member nor key. Repeating it must not end in a reload, as the start
  // screen is only reset.
  for (let round = 0; round < 3; round++) shell('ts_initgame', '$')
  clock.step(10_000)
  expect(asked.filter((line) => line === 'reload')).toEqual([])
  expect([Main.MEMBER_ID, Main.sign_out]).toEqual(['', false])
  AppConfig.CURR_SCENE_ID = 'MainScreen'
  stand_in('ChatProxy', {})
  // While a screen is on its way check_logout puts itself off by 1800 ms at a time, so each step
  // of 2000 ms holds at least one new try. Only the one after the queue is cleared may reload.
  view_queue.coming = { type: 'screen', name: 'TeamScreen', why: { scene: '' } }
  shell('ts_initgame', '$')
  clock.step(2000)
  expect(asked.at(-1)).not.toBe('reload')
  view_queue.coming = null
  clock.step(2000)
  expect(asked.at(-1)).toBe('reload')
})

// The third part is cut back to its last slash, so "x/y.php" leaves "x/". One that is no address
// gives an empty text, and the login itself still counts.
test.each([
  ['a$k$https://s.example/x/y.php$7', 'https://s.example/x/', '7'],
  ['a$k$invalid', '', ''],
])('the shell says "%s"', (text, address, sub_channel) => {
  AppConfig.GamePlatform = 'phone'
  addPhoneListener()
  shell('ts_initgame', text)
  expect([Main.MEMBER_ID, Main.MEMBEK_ID]).toEqual(['a', 'k'])
  expect([Main.TEMP_SERVER_ADDRESS, Main.YY_CHANNEL_TAG]).toEqual([address, sub_channel])
})

test('a shell may write its numbers as texts', () => {
  AppConfig.GamePlatform = 'phone'
  AppConfig.OZTag = OZ_TAG.TAP_WD
  addPhoneListener()
  shell('setAppInfo', '{"startWay":"2","app_yhxy":"1"}')
  shell('loginTypeCallBack', '102|13800006699|7')
  expect(LoginTool.apptype).toBe(7)
  // toBe compares strictly, so the text "1" left unconverted would fail here.
  expect(Main.APP_NOTICE_INFO.app_yhxy).toBe(1)
})

test('what the shell says of the device reaches the server once somebody is logged in', () => {
  AppConfig.GamePlatform = 'phone'
  addPhoneListener()
  // Both reports come before any login. They have to be held back, and then follow the request for
  // the servers.
  shell('setAppInfo', '4&1&r')
  shell('uploadDevice', 'd')
  clock.step(5000)
  expect(asked).toEqual([])
  shell('ts_initgame', 'a$k')
  clock.step(2000)
  expect(asked).toEqual(['1001 a', `${OZ_NETS.CS_NOTICE_MSG} a`, `${OZ_NETS.CS_UPLOAD_DEVICE} a`])
})

// Without a kind the message counts as "chongzhi": a known word runs its action, and other text
// that is no JSON is shown, cut to 100 characters. "__proto__" must be treated as such a text, not
// found as an inherited property.
test.each([
  [undefined, 'qvxe', OZ_NOTICE.WX_IOS_PAY, undefined],
  [undefined, 'Paid <b>twice</b>', OZ_NOTICE.SHOW_TOP_UI, { text: 'Paid <b>twice</b>' }],
  [undefined, '__proto__', OZ_NOTICE.SHOW_TOP_UI, { text: '__proto__' }],
  ['txt', 'x'.repeat(500), OZ_NOTICE.SHOW_TOP_UI, { text: 'x'.repeat(100) }],
  ['share_wx', '', OZ_NOTICE.POP_VIEW, { name: 'WXShareAlert', param: undefined }],
  ['fresh_view', ['now', 'HeroScreen'], OZ_NOTICE.FRESH_VIEW, 'now'],
  ['notice', { notice: 'POP_VIEW', notice_data: { name: 'A' } }, OZ_NOTICE.POP_VIEW, { name: 'A' }],
])('a host message of kind %s', (kind, message, name, body) => {
  entries.CALL_GAME_MSG(message, kind)
  expect(notices).toEqual([[name, body]])
})

test('the host asks, and messages of the wrong form change nothing', () => {
  OZ_MARK.IN_GUIDE = 5
  expect(entries.CALL_GAME_MSG({ type: 'isInGuide' }, 'func')).toBe(5)
  // None of these kinds takes a text, so null is turned away for not being a record. "toString"
  // makes sure that inherited names are no kinds either.
  for (const kind of ['func', 'notice', 'fchm', 'nothing', 'toString']) entries.CALL_GAME_MSG(null, kind)
  entries.CALL_GAME_MSG({ notice: 'constructor' }, 'notice')
  expect([notices, asked]).toEqual([[], []])
})

test.each([
  ['chongzhi', 'wbbuy'],
  ['reward', 'share_sj'],
  ['reward', '__proto__'],
])('%s "%s" with nothing under way asks for nothing, and does not throw into the host', (kind, message) => {
  entries.CALL_GAME_MSG(message, kind)
  expect(asked).toEqual([])
})

test('a player is an adult by the flag or by her age', () => {
  AppConfig.GamePlatform = 'phone'
  addPhoneListener()
  const adult = (record: object) => {
    // take_real_name skips an age of 0 and a missing flag, so values of the record before would
    // otherwise carry over: the 18 of the second would make the third an adult without its flag.
    Object.assign(PlayerData, { adult: false, PLAYER_AGE: 0 })
    shell('playRealAuthInfo', JSON.stringify(record))
    return PlayerData.IsAdult
  }
  expect([{ age: 17 }, { age: 18 }, { IsAdult: true, age: 0 }].map(adult)).toEqual([false, true, true])
})
