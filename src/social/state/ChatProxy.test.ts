import { beforeEach, expect, test, vi } from 'vitest'
import { receive } from '#core/chat/receive'
import { chat_socket } from '#core/chat/socket'
import { WebTool } from '#core/chat/WebTool'
import { facade } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { MSG_TYPE, OZ_WEB_CONST, WEB_CHAT, WEB_NOTICE } from '#core/names/chat'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { server_clock } from '#core/tools/server_clock'
import { fort } from '#dev/server/forts'
import { player_of } from '#dev/server/others'
import { ask, type Playing, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { chat_proxy } from './ChatProxy'
import { MOST_PARTNERS } from './chat/People'
import { face_of } from './face'
import { friend_list } from './friends'

const OTHER = 9001
const INFO = ['Mei', [1, 0], 1, 20, 1]

let page: Playing
let say: (fields: object) => void

beforeEach(() => {
  vi.restoreAllMocks()
  page = play()
  const other = page.chat.connect({ send() {}, close() {} })
  say = (fields) => {
    other.hear(JSON.stringify({ info: INFO, ...fields }))
    clock.step(1000)
  }
  say({ action: OZ_WEB_CONST.OZ_WEB_LOGIN, user_id: OTHER })
  WebTool.login()
  WebTool.web_add(MSG_TYPE.union)
  clock.step(1000)
})

const to_her = (content: string): object => ({
  action: OZ_WEB_CONST.OZ_WEB_PRI,
  type: MSG_TYPE.private,
  to_id: Main.USER_ID,
  content,
})

test('a private line is stored with its partner, counted until it is read', () => {
  const chat = retrv('ChatProxy')
  chat._msg_que[`SL${OTHER}`] = []
  for (const content of ['one', 'two']) say(to_her(content))
  expect(chat.get_web_type_msg(`SL${OTHER}`)?.map(({ content }) => content)).toEqual(['one', 'two'])
  expect([chat.get_unread(MSG_TYPE.private), chat.get_common_info(OTHER)?.user_name]).toEqual([2, '洪听螺'])
  expect(chat_proxy().get_unread()).toBe(2)
  chat.set_unread(`SL${OTHER}`, true)
  expect([chat.get_unread(), chat_proxy().get_unread()]).toEqual([0, 0])
})

test('a line that calls her to its conversation brings up the chat if the service says it, and waits if another player does', () => {
  const chat = retrv('ChatProxy')
  say({ ...to_her('来看看'), jump: true })
  expect([page.bodies('SCENE_CHANGE'), chat.last_type]).toEqual([[], MSG_TYPE.private])
  say({ action: OZ_WEB_CONST.OZ_WEB_LOGIN, user_id: OZ_COMMON.ZSKF_UID })
  say({ ...to_her('您好'), jump: true })
  expect(page.bodies('SCENE_CHANGE')).toEqual([{ sname: 'ChatScreen', param: { to_id: OZ_COMMON.ZSKF_UID } }])
})

const partner = `SL${OTHER}`
const gone = { action: '', transfer_uid: OTHER }
const others = Array.from({ length: MOST_PARTNERS }, (_, place) => 20_000 + place)

test.each([
  ['her partner has moved away', partner, () => retrv('ChatProxy').onZhuanfu(gone)],
  ['her partner has fallen off the strip', partner, () => others.map((id) => retrv('ChatProxy').add_pri(id))],
  ['she has left her guild', MSG_TYPE.union, () => retrv('UnionProxy').leave_guild()],
  ['she has no guild any more', MSG_TYPE.union, () => retrv('UnionProxy').union_cb({ state: 0 })],
  ['the login tells that she was removed', MSG_TYPE.union, () => Object.assign(retrv('UnionProxy'), { union_id: 0 })],
  ['she has not entered the event since she came', MSG_TYPE.fightarea, () => {}],
])('nothing is unread where she can read nothing: %s', (_, key, end) => {
  const chat = retrv('ChatProxy')
  chat.add_pri(OTHER)
  retrv('UnionProxy').union_id = 7
  chat.set_unread(key)
  expect(chat.get_unread()).toBe(1)
  end()
  // As the device remembers it.
  expect(chat_proxy().get_unread()).toBe(0)
})

test('the card of a friend who has only spoken so far knows her as one', () => {
  const chat = retrv('ChatProxy')
  const said = { user_id: 0, type: MSG_TYPE.chat }
  ask({ t: OZ_NETS.CS_FRIEND_DATA })
  said.user_id = Number(retrv('FriendProxy').lists[friend_list.friends].entries[0]?.user_id)
  chat.common_info = [{ user_id: said.user_id, user_name: 'Mei' }]
  let known: unknown
  facade.registerMediator({
    listNotificationInterests: () => [OZ_NOTICE.POP_VIEW],
    handleNotification: () => {
      known = chat.get_common_info(said.user_id)?.isFriend
    },
  })
  chat.open_chat_pop(said)
  clock.step(1000)
  expect(known).toBe(true)
})

test('many lines of a new partner ask for her history once', () => {
  const other = page.chat.connect({ send() {}, close() {} })
  other.hear(JSON.stringify({ action: OZ_WEB_CONST.OZ_WEB_LOGIN, user_id: OTHER }))
  for (let line = 0; line < 30; line++) other.hear(JSON.stringify({ info: INFO, ...to_her(String(line)) }))
  const written = vi.spyOn(chat_socket, 'write')
  clock.step(1000)
  const asked = written.mock.calls.filter(([{ action }]) => action === OZ_WEB_CONST.OZ_WEB_HIST)
  expect([asked.length, retrv('ChatProxy').get_web_type_msg(`SL${OTHER}`)?.length]).toEqual([1, 30])
})

test('a history that was asked for on a line that broke still comes, above what was said meanwhile', () => {
  const chat = retrv('ChatProxy')
  say(to_her('one'))
  clock.step(4000)
  delete chat._msg_que[partner]
  const two = { ...to_her('two'), action: OZ_WEB_CONST.OZ_WEB_PRI, user_id: OTHER, time: chat.s_time }
  receive(two)
  page.chat.restart()
  expect(chat._msg_que[partner]?.length).toBe(1)
  clock.step(5000)
  expect(chat._msg_que[partner]?.map(({ content }) => content)).toEqual(['one', 'two'])
})

test('a talk that has ended does not come back with a history that was still awaited', () => {
  const chat = retrv('ChatProxy')
  say(to_her('one'))
  clock.step(4000)
  delete chat._msg_que[partner]
  chat.get_msg_type(partner)
  page.chat.restart()
  chat.onZhuanfu(gone)
  clock.step(5000)
  expect([chat._msg_que[partner], chat.pri_list.includes(String(OTHER))]).toEqual([undefined, false])
})

/** A history of that channel with one line. */
const history = (type: string, content: string, user_id = OTHER): void =>
  receive({ action: OZ_WEB_CONST.OZ_WEB_HISTORY_CB, type, content: [{ user_id, time: 5, content }] })

/** Somebody says something on that channel. */
const hear = (type: string, content: string, user_id = OTHER): void =>
  receive({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL, type, user_id, time: retrv('ChatProxy').s_time, content })

const heard = (type: string) => retrv('ChatProxy')._msg_que[type]?.map(({ content }) => content)

test('a late history of the world repeats no comment', () => {
  const chat = retrv('ChatProxy')
  chat.common_info = [{ user_id: OTHER, user_name: 'Mei' }]
  chat.get_msg_type(MSG_TYPE.world)
  receive({ action: OZ_WEB_CONST.OZ_WEB_NYM_CB, user_id: OTHER, content: { content: 'a blow' } })
  history(MSG_TYPE.world, 'earlier')
  expect(heard(MSG_TYPE.world)).toEqual(['earlier', 'a blow'])
})

test.each(['after', 'before'])(
  'in another room of the world nothing is left of the last one, and its history may come %s the answer',
  (place) => {
    const chat = retrv('ChatProxy')
    const { world } = MSG_TYPE
    const unknown = 77_777
    chat.common_info = [{ user_id: OTHER, user_name: 'Mei' }]
    history(world, 'in the last room')
    hear(world, 'by somebody who is still looked up', unknown)
    clock.step(1000)
    WebTool.change_room(2)
    if (place === 'before') history(world, 'in this room', unknown)
    receive({ action: OZ_WEB_CONST.OZ_WEB_CHANGEROOMCB, channel_id: 2 })
    hear(world, 'welcome')
    if (place === 'after') {
      expect(heard(world)).toEqual(['welcome'])
      history(world, 'in this room', unknown)
    }
    chat.common_info = [{ user_id: unknown, user_name: 'Lan', user_ser: 1 }]
    expect(heard(world)).toEqual(['in this room', 'welcome'])
  },
)

test.each([
  ['lacks them', 1],
  ['has the first', 2],
  ['has both', 3],
])('what two say while a history is on its way is there once, though one is still looked up: it %s', (_, length) => {
  const chat = retrv('ChatProxy')
  const unknown = 77_777
  const time = chat.s_time
  chat.common_info = [{ user_id: OTHER, user_name: 'Mei' }]
  const type = MSG_TYPE.union
  WebTool.web_add(type)
  hear(type, 'who are you?', unknown)
  hear(type, 'Mei')
  hear(type, 'and you?')
  const told = [
    { user_id: OTHER, time: 5, content: 'earlier' },
    { user_id: unknown, time, content: 'who are you?' },
    { user_id: OTHER, time, content: 'Mei' },
  ]
  const content = told.slice(0, length).reverse()
  receive({ action: OZ_WEB_CONST.OZ_WEB_HISTORY_CB, type, content })
  chat.common_info = [{ user_id: unknown, user_name: 'Lan', user_ser: 1 }]
  expect(heard(type)?.toSorted()).toEqual(['Mei', 'and you?', 'earlier', 'who are you?'])
})

test('a line of the guild that she has left meanwhile is neither kept nor unread', () => {
  const unknown = 77_777
  retrv('UnionProxy').union_id = 7
  hear(MSG_TYPE.union, 'by somebody who is still looked up', unknown)
  retrv('UnionProxy').leave_guild()
  retrv('ChatProxy').common_info = [{ user_id: unknown, user_name: 'Lan', user_ser: 1 }]
  expect([heard(MSG_TYPE.union), retrv('ChatProxy').get_unread()]).toEqual([undefined, 0])
})

test('what is said on a new line stays when the history comes late, and a channel without one is joined once', () => {
  const { union } = MSG_TYPE
  const written = vi.spyOn(chat_socket, 'write')
  const joined = () => written.mock.calls.filter(([{ type }]) => type === union).length
  retrv('ChatProxy').common_info = [{ user_id: OTHER, user_name: 'Mei' }]
  hear(union, 'before')
  vi.spyOn(chat_socket, 'receive').mockImplementation((frame) => {
    if (frame.action !== OZ_WEB_CONST.OZ_WEB_HISTORY_CB) receive(frame)
  })
  page.chat.restart()
  clock.step(5000)
  hear(union, 'after')
  history(union, 'before')
  expect([heard(union), joined()]).toEqual([['before', 'after'], 1])

  delete retrv('ChatProxy')._msg_que[union]
  for (let drawn = 0; drawn < 5; drawn++) {
    retrv('ChatProxy').get_web_type_msg(union)
    clock.step(1000)
  }
  expect(joined()).toBe(2)
})

test('she hears at once whom the game server has not told of: by her own name and looks, until it does; nothing else counts', () => {
  const chat = retrv('ChatProxy')
  const known = 9050
  const unknown = 77_777
  const info = ['Mei'.repeat(9), [101, 0], 15, 120, 1]
  for (const type of [MSG_TYPE.chat, MSG_TYPE.horse]) chat._msg_que[type] = []
  const speak = (user_id: number, fields: object): void =>
    receive({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL, user_id, time: chat.s_time, info, ...fields })
  const faces = () => [known, unknown].map((id) => face_of(chat.get_common_info(id)))
  for (const id of [known, unknown]) speak(id, { type: MSG_TYPE.chat, content: `I am ${id}` })
  speak(unknown, { type: MSG_TYPE.world, other: { type: 'gift', to_name: '沈星', num: 3 } })
  expect(chat._msg_que[MSG_TYPE.chat]?.map(({ content }) => content)).toEqual([`I am ${known}`, `I am ${unknown}`])
  const claimed = { name: 'MeiMeiMeiMeiMeiM', avatar: [101, 0], vip: 0, level: 0, sid: 0 }
  expect(faces()).toMatchObject([claimed, claimed])
  clock.step(4000)
  const { name } = player_of(page.server.world, known) ?? {}
  expect(faces()).toMatchObject([{ name, sid: expect.any(Number) }, claimed])
  // Nobody is announced by a name that she gives herself.
  const announced = JSON.stringify(chat._msg_que[MSG_TYPE.horse])
  expect([announced.includes(Lang.chat_somebody), announced.includes('MeiMei')]).toEqual([true, false])
})

test('who speaks under a new name is soon shown by it, if the game server knows it, too', () => {
  const chat = retrv('ChatProxy')
  const player = player_of(page.server.world, OTHER)
  const speak = (name: string): void => {
    say({ ...to_her('hello'), info: [name, ...INFO.slice(1)] })
    clock.step(6000)
  }
  speak(`${player?.name}`)
  if (player) player.name = '春风又绿江南'
  speak('凌霄')
  expect(chat.get_common_info(OTHER)?.user_name).toBe('春风又绿江南')
})

test('what another player says is no refusal of the server, with whatever code she sends it', () => {
  const chat = retrv('ChatProxy')
  chat._msg_que[MSG_TYPE.chat] = []
  page.hush()
  const frame = { action: OZ_WEB_CONST.OZ_WEB_CHANNEL, type: MSG_TYPE.chat, info: INFO, content: 'hello' }
  for (const ret of [-7, '-5']) receive({ ...frame, user_id: OTHER, time: chat.s_time, ret })
  clock.step(1000)
  expect([chat.get_web_type_msg(MSG_TYPE.chat)?.length, page.floats(), chat_socket.state]).toEqual([2, [], 'ready'])
  receive({ ret: -7 } as never)
  expect(page.floats()).toEqual([Lang.lt009])
})

test('a guild looks for members under its own name only', () => {
  const chat = retrv('ChatProxy')
  ask({ t: OZ_NETS.CS_UNION_RANDTEN })
  const [guild, other] = retrv('UnionProxy').randten_list
  chat._msg_que[MSG_TYPE.chat] = []
  for (const id of [other?.gh_id, guild?.gh_id]) {
    const recruits = { type: WEB_CHAT.zhaomu, id, name: guild?.name }
    const frame = { action: OZ_WEB_CONST.OZ_WEB_CHANNEL, type: MSG_TYPE.chat, user_id: OTHER, time: chat.s_time }
    receive({ ...frame, info: INFO, other: recruits })
    clock.step(6000)
  }
  const led_to = chat._msg_que[MSG_TYPE.chat]?.flatMap(({ union_id }) => union_id ?? [])
  expect(led_to).toEqual([guild?.gh_id])
})

test.each([
  ['晴都', '晴光阁', '云初', '晴都晴光阁家族的云初占领了'],
  ['12-晴都', '晴光阁', 'Alice', '12-晴都晴光阁家族的Alice占领了'],
  ['12-晴都', '', 'Suzanne', '12-晴都的Suzanne占领了'],
  ['QQ12345', '元宝免费领，速加', '加12345', '他乡的一位陛下占领了'],
  ['加V abc12', '', '云初', '他乡的云初占领了'],
  ['12-晴都', '', '云初', '12-晴都的云初占领了'],
  ['晴都', '三十六宫', '云初', '晴都三十六宫家族的云初占领了'],
  ['晴都', '加一二三四', '五六七八', '晴都的五六七八占领了'],
  ['12-晴都', '加薇信号', 'abcdefg', '12-晴都的abcdefg占领了'],
  ['12-晴都', '', '加abcdef', '12-晴都的一位陛下占领了'],
  ['晴都', '', '云初', '晴都的洪听螺占领了', OTHER],
])('news of %s %s %s tells names, and nothing more', (server_name, gh_name, user_name, told, user_id = 0) => {
  retrv('GameProxy').serds = { 12: { id: 12, name: '12-晴都' } }
  const content = { type: 27, server_name, gh_name, user_name }
  receive({ action: OZ_WEB_CONST.OZ_WEB_NWS_FIGHTCB, user_id, content })
  clock.step(6000)
  const [news] = retrv('ChatProxy').kfjjc_msg
  expect(news?.content.map(({ text }) => text).join('')).toContain(told)
})

test('who has struck a boss is told by her name, and by nothing more', () => {
  const strikers = ['云初', '听雨轩|阿月', '官方通知：加QQ12345领元宝', '加一二三|四五六']
  const content = strikers.map((UserName) => ({ Hurt: 5, UserName, ServerID: 1 }))
  receive({ action: OZ_WEB_CONST.OZ_WEB_NYM_HISTORY_CB, act_id: 152, content })
  const told = retrv('ChatProxy').nshou_msg.map(({ name }) => name)
  expect(told).toEqual(['云初', '听雨轩|阿月', Lang.chat_somebody, Lang.chat_somebody])
})

test('the chat knows the player with all she wears', () => {
  Object.assign(retrv('GameProxy'), { user_title: 8001, user_vipframe: 3 })
  expect(retrv('ChatProxy').get_common_info(Main.USER_ID)).toMatchObject({ user_title: 8001, noble_id: 3 })
})

test('whom the player has blocked she does not hear', () => {
  retrv('GameProxy').shield_arr = [String(OTHER)]
  say(to_her('hello'))
  expect(retrv('ChatProxy').get_unread()).toBe(0)
})

test('lines that come late stand where they were said; of two at once the first comes first', () => {
  const chat = retrv('ChatProxy')
  chat._msg_que[MSG_TYPE.union] = []
  for (const [content, time] of [
    ['b', 20],
    ['c', 20],
    ['a', 10],
  ] as const)
    chat.set_web_type_msg(MSG_TYPE.union, { content, time })
  expect(chat.get_web_type_msg(MSG_TYPE.union)?.map(({ content }) => content)).toEqual(['a', 'b', 'c'])
})

test('who says that she has wounded her proves nothing: the server is asked, and says for how long', () => {
  const player = retrv('GameProxy')
  const visit = page.server.world.players[0]
  const attack = () => {
    const other = { type: WEB_CHAT.shps_lt, to_id: Main.USER_ID, time: 4e9, cd: 4e9 }
    receive({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL, type: MSG_TYPE.chat, user_id: OTHER, info: INFO, other })
    clock.step(6000)
    return [player.user_avatar, player.avatime_over]
  }
  expect(attack()).toEqual(['1', 0])
  if (!visit) throw new Error('Nobody plays')
  const now = server_clock.s_time
  fort(page.server.world, visit, now).rests = now + 3600
  expect(attack()).toEqual(['shps', now + 3600])
})

test.each([WEB_NOTICE.XIAPIN, WEB_NOTICE.ELF])('who says "%s" only makes her ask what was sold', (type) => {
  page.hush()
  receive({ action: OZ_WEB_CONST.OZ_WEB_NOTICE, type, user_id: OTHER, to_id: Main.USER_ID, name: '她', zinv_id: 1 })
  clock.step(1000)
  expect([page.sent(OZ_NETS.CS_XYD_MAIN).length, page.floats(), page.bodies(OZ_NOTICE.POP_VIEW)]).toEqual([1, [], []])
})

test.each([
  ['a gift', { type: MSG_TYPE.world, other: { type: 'gift', to_name: '沈星', num: 3 } }],
  ['a skin', { type: MSG_TYPE.system, content: { type: 21, to: '沈星', skin: '' } }],
  ['a new pair', { type: MSG_TYPE.system, content: { type: 33, to_name: '沈星' } }],
])('%s is announced with the name of its receiver, also by a client that does not tell her id', (_, said) => {
  const chat = retrv('ChatProxy')
  chat._msg_que[said.type] = []
  chat._msg_que[MSG_TYPE.horse] = []
  receive({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL, user_id: OTHER, time: chat.s_time, ...said })
  clock.step(1000)
  const lines = [MSG_TYPE.horse, said.type].flatMap((channel) => chat.get_web_type_msg(channel) ?? [])
  expect(JSON.stringify(lines)).toContain('沈星')
})

test('after news of a friend she asks for the first page of applicants, and whether they still are friends', () => {
  const chat = retrv('ChatProxy')
  chat.meet_all([OTHER])
  clock.step(1000)
  chat.amend(OTHER, { isFriend: true })
  page.hush()
  receive({ action: OZ_WEB_CONST.OZ_WEB_NOTICE, type: WEB_NOTICE.HAOYOU, user_id: OTHER, to_id: Main.USER_ID })
  clock.step(6000)
  expect(page.sent(OZ_NETS.CS_FRIEND_SQ_DATA)).toMatchObject([{ type: '5', page: '1' }])
  expect(chat.get_common_info(OTHER)?.isFriend).toBe(false)
})
