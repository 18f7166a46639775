/*
 * Plays frames of the chat server into a simulated page and checks what she sees, what is stored
 * and what is sent back. Most tests hand a frame straight to `receive`; those about logins go
 * through the socket, whose frames `beforeEach` records before passing them on. Time moves only by
 * `clock.step`, so a test has to step before it looks at anything that comes later.
 */
import { beforeEach, expect, test } from 'vitest'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { MSG_TYPE, OZ_WEB_CONST } from '#core/names/chat'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { text_of } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { player_of } from '#dev/server/others'
import { type Playing, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { check_pri_yuyin, set_page } from './history'
import { on_web_notice, receive } from './receive'
import { sockets } from './socket'
import { WebTool } from './WebTool'

/** Two whom the game server knows. */
const PEER = 9001
const THIRD = 9002

let page: Playing
/** Frames that the client has sent. */
let sent: Record<string, unknown>[]

beforeEach(() => {
  page = play()
  sent = []
  const { open } = sockets
  // The wrapper notes each frame and still sends it, so that the simulated server goes on
  // answering.
  sockets.open = (address, events) => {
    const line = open(address, events)
    const send = (text: string): void => {
      sent.push(JSON.parse(text))
      line.send(text)
    }
    return { ...line, send }
  }
})

const alerts = () => page.bodies('POP_VIEW').map(({ param }) => (param as { param: string }).param)

// Codes -6 and -7 have texts of their own and float anywhere, while a ban shows only on the chat
// screen. The frame has no `user_id`, so it counts as hers. In UTC, 1,700,000,000 seconds fall on
// 2023-11-14.
test.each([
  [-6, 'MainScreen', 'err01', ''],
  [-7, 'MainScreen', 'lt009', ''],
  [-2, 'MainScreen', '', ''],
  [-2, 'ChatScreen', '', '发布广告信息'],
  [-3, 'ChatScreen', '', '2023-11-14'],
])('error %i in %s', (ret, scene, toast, alert) => {
  AppConfig.CURR_SCENE_ID = scene
  receive({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL, ret, err_num: 1, end_time: 1_700_000_000 })
  expect(page.floats()).toEqual(toast ? [text_of(toast)] : [])
  expect(alerts()).toEqual(alert ? [expect.stringContaining(alert)] : [])
})

// Greetings start at VIP 12. Levels without an entry of their own, such as 12 and 40, get the
// common kind 15. The second login adds nothing, because the first has cleared `is_first`.
test.each([
  [11, []],
  [12, [15]],
  [28, [79]],
  [40, [15]],
])('a player of VIP %i is announced once a page', (vip, kinds) => {
  retrv('GameProxy').user_vip = vip
  for (let login = 0; login < 2; login++) {
    WebTool.login()
    clock.step(1000)
  }
  const announced = sent.filter(({ type }) => type === MSG_TYPE.system)
  expect(announced.map(({ content }) => (content as { type: number }).type)).toEqual(kinds)
})

test('what she says to the world is said in her room', () => {
  const said = () => {
    WebTool.web_msg('hi', MSG_TYPE.world)
    clock.step(1000)
    return sent.findLast(({ action }) => action === OZ_WEB_CONST.OZ_WEB_CHANNEL)?.channel_id
  }
  WebTool.login()
  clock.step(1000)
  // The room comes once as a text and once as a number; she has to send a number both times.
  receive({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL_ADD_CB, type: MSG_TYPE.world, channel_id: '1001' })
  const first = said()
  receive({ action: OZ_WEB_CONST.OZ_WEB_CHANGEROOMCB, channel_id: 1003 })
  expect([first, said()]).toEqual([1001, 1003])
})

test('an id that another player has written as a text is heard as a number', () => {
  const { open } = sockets
  let say = (_: string): void => {}
  sockets.open = (address, events) => {
    say = events.text
    return open(address, events)
  }
  WebTool.login()
  clock.step(1000)
  const heard: unknown[] = []
  on_web_notice('trial', ({ user_id, content }) => heard.push(user_id, content))
  const content = { mid: '7', text: '7' }
  // The frame enters as raw text, since ids are made numbers before `receive` gets it: `receive`
  // hands a notice on as it is. The field `text` stays "7" because it is no id.
  say(JSON.stringify({ action: OZ_WEB_CONST.OZ_WEB_NOTICE, type: 'trial', user_id: String(PEER), content }))
  expect(heard).toEqual([PEER, { mid: 7, text: '7' }])
})

test('who speaks, the server says; what a message is not, it cannot claim to be', () => {
  const chat = retrv('ChatProxy')
  chat._msg_que[MSG_TYPE.chat] = []
  // The content claims to be from the player herself and brings a name; the frame's own `user_id`
  // has to win over both.
  const content = { user_id: Main.USER_ID, content: '<a href="event:x">hi</a>', info: ['Mei', [1, 0], 1, 20, 1] }
  receive({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL, type: MSG_TYPE.chat, user_id: PEER, time: 5, content })
  clock.step(1000)
  expect(chat.get_web_type_msg(MSG_TYPE.chat)).toEqual([
    expect.objectContaining({ user_id: PEER, content: '<a href="event:x">hi</a>' }),
  ])
  expect(chat.get_common_info(PEER)?.user_name).toBe(player_of(page.server.world, PEER)?.name)
})

test.each([
  [OZ_WEB_CONST.OZ_WEB_NYM_CB, PEER],
  [OZ_WEB_CONST.OZ_WEB_NYM_CB, undefined],
  [OZ_WEB_CONST.OZ_WEB_CHANNEL, undefined],
  [OZ_WEB_CONST.OZ_WEB_NOTICE_ALL_CB, PEER],
  [OZ_WEB_CONST.OZ_WEB_NOTICE_ALL_CB, undefined],
])('in %s from %s a message names its sender only where the server does not, and renames nobody', (action, user_id) => {
  const chat = retrv('ChatProxy')
  chat._msg_que[MSG_TYPE.world] = []
  for (const claimed of [OZ_COMMON.ZSKF_UID, Main.USER_ID, THIRD]) {
    const claim = { user_id: claimed, content: 'hi', info: ['Forged'], time: 5 }
    // A broadcast reads its message from `content.data`, the other actions from `content` itself,
    // so the claim is put in both places.
    receive({ action, type: MSG_TYPE.world, user_id, time: 5, content: { ...claim, data: claim } })
  }
  // A broadcast is stored a second after it came, so the step must be longer than that.
  clock.step(2000)
  // With the server's id all three lines belong to it. Without one the claim is believed, except
  // that of the customer service, which leaves the sender undefined.
  const senders = user_id ? [user_id, user_id, user_id] : [undefined, Main.USER_ID, THIRD]
  expect(chat.get_web_type_msg(MSG_TYPE.world)?.map((line) => line.user_id)).toEqual(senders)
  expect(chat.get_common_info(THIRD)?.user_name).not.toBe('Forged')
})

test('of private partners only the unknown are looked up, and never the customer service', () => {
  retrv('ChatProxy').common_info = [{ user_id: 7, user_name: 'Known' }]
  set_page([OZ_COMMON.ZSKF_UID])
  set_page([7, 8, OZ_COMMON.ZSKF_UID, 9])
  // The first call has nobody left to ask for and sends nothing; the second leaves out 7, who is
  // known. Hence a single request.
  expect(page.sent(OZ_NETS.CS_USER_CHAT).map(({ other_id }) => other_id)).toEqual(['8|9'])
})

test('the customer service speaks to those it means: spoken lines by their time, others at the end', () => {
  const line = { vip: '0|3', level: 1, times: 1, starttime: 50, text: 'welcome', type: 2 }
  // The first two rows fit VIP 3 and level 10; the third wants VIP 4 and the fourth level 999.
  // Both that fit have time 50, but only the spoken one is sorted in, between 90 and 40.
  const rows = [line, { ...line, type: 1, seconds: 9, yuyin: 'hello' }, { ...line, vip: '4' }, { ...line, level: 999 }]
  set_table('WEBCHATLIMIT', rows)
  Object.assign(retrv('GameProxy'), { user_vip: 3, user_lv: 10, day_num: 1 })
  const history = [{ time: 90 }, { time: 40 }]
  check_pri_yuyin(history, OZ_COMMON.ZSKF_UID)
  const spoken = `${' '.repeat(7)}9''${' '.repeat(4)}`
  expect(history.map(({ content, time }: { content?: unknown; time: number }) => content ?? time)).toEqual([
    ...[90, spoken, 40, 'welcome'],
  ])
})
