/*
 * Holds a chat server against the client's own chat code, on a clock that the tests step by hand.
 * The player speaks through WebTool and is read through ChatProxy, while Mei is a bare connection
 * that sends JSON frames and collects what she hears. Both are set up anew before each test.
 * Frames and reconnections take time, so the clock is stepped before the player's side is read.
 * After a restart Mei has to log in again through `come`, but the player's page must find its own
 * way back. Some tests replace `sockets.open` or shout raw text, to play a server that behaves
 * differently.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { generator } from '#core/chance'
import { on_web_notice } from '#core/chat/receive'
import { chat_socket, sockets } from '#core/chat/socket'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { MSG_TYPE, OZ_WEB_CONST } from '#core/names/chat'
import { clock } from '#engine/clock'
import { Lines } from '#social/state/chat/Lines'
import { ChatServer } from './ChatServer'
import { play } from './playing'
import type { Regulars } from './Regulars'
import { RoomTalk } from './RoomTalk'
import { World } from './World'

/** Somebody whom the game server knows. */
const MEI = 9001
const INFO = ['Mei', [1, 0], 1, 20, 1]

let chat: ChatServer
/** Mei, whose line never fails. */
let mei: { say(frame: object): void; heard: string[] }

function come(server: ChatServer): typeof mei {
  const heard: string[] = []
  let line = 0
  const end = server.connect({
    // ChatMember puts `got` first in each frame, so the prefix picks out its frames and skips text
    // that is shouted raw. An answer without content is kept as an empty string, which a count of
    // lines has to filter out.
    send: (text) => text.startsWith('{"got"') && heard.push(String(JSON.parse(text).data?.content ?? '')),
    close() {},
  })
  // Numbers her frames from 1, the login being the first, because the server keeps count of what
  // it got from her.
  const say = (frame: object): void => end.hear(JSON.stringify({ n: ++line, info: INFO, ...frame }))
  say({ action: OZ_WEB_CONST.OZ_WEB_LOGIN, user_id: MEI, sid: Main.SER_ID })
  return { say, heard }
}

const line = (content: unknown, type: string = MSG_TYPE.chat): object => ({
  action: OZ_WEB_CONST.OZ_WEB_CHANNEL,
  type,
  content,
})

/** What the player reads on her server's channel, from whom. */
const read = (): string[] =>
  (retrv('ChatProxy').get_web_type_msg(MSG_TYPE.chat) ?? [])
    .filter(({ user_id }) => user_id)
    .map(({ user_id, content }) => `${user_id === MEI ? 'Mei' : 'I'}: ${content}`)

beforeEach(() => {
  chat = play().chat
  mei = come(chat)
  WebTool.login()
  WebTool.web_add(MSG_TYPE.chat)
  retrv('ChatProxy').meet_all([MEI])
  // Gives the login and the channel request time to be answered before a test begins.
  clock.step(1000)
  // What an earlier test file left unsent has come with the login.
  mei.heard.splice(0)
})

afterEach(() => vi.restoreAllMocks())

test.each([1, 2, 3])('whenever the line is cut, each line arrives once and in order (%s)', (seed) => {
  const next = generator(seed)
  const hers = [] as string[]
  const mine = [] as string[]
  for (let turn = 0; turn < 400; turn++) {
    const fate = next()
    // A tenth of the turns cut the line, four tenths are Mei's and half are the player's. `push`
    // returns the new length, which is at least 1, so `&& turn` yields the turn itself: turn 0 is
    // noted as "Mei: 0" and sent as "0".
    if (fate < 0.1) chat.cut()
    else if (fate < 0.5) mei.say(line(`${hers.push(`Mei: ${turn}`) && turn}`))
    else WebTool.web_msg(`${mine.push(`I: ${turn}`) && turn}`, MSG_TYPE.chat)
    // At most 300 ms, so that a cut may fall while lines are still on their way.
    clock.step(next() * 300)
  }
  clock.step(40_000)
  const lines = read()
  // Each sender is compared alone: a line said during a cut arrives late, so the order between the
  // two is not fixed.
  expect(lines.filter((text) => text.startsWith('Mei'))).toEqual(hers)
  expect(lines.filter((text) => text.startsWith('I'))).toEqual(mine)
  expect(mei.heard.filter(Boolean).length).toBe(hers.length + mine.length)
})

test('a server that has forgotten everybody puts the player on her channels again', () => {
  chat.restart()
  mei = come(chat)
  clock.step(3000)
  mei.say(line('again'))
  clock.step(1000)
  // The test never calls `web_add` again, so reading this line shows that she is back on her
  // channel.
  expect(read()).toEqual(['Mei: again'])
})

test('what another player tells her while her line is cut she hears once; before her login and in a long absence, never', () => {
  const heard: unknown[] = []
  on_web_notice('news', ({ content }) => heard.push(content))
  const tell = (content: string): void =>
    mei.say({ action: OZ_WEB_CONST.OZ_WEB_NOTICE, type: 'news', to_id: Main.USER_ID, content })
  chat.restart()
  mei = come(chat)
  tell('before the login')
  clock.step(3000)
  chat.cut()
  tell('during a cut')
  clock.step(3000)
  WebTool.logout()
  clock.step(100)
  tell('during a long pause')
  // Longer than LONGEST_AWAY, which is 300 s, so the server no longer owes her what it kept.
  clock.step(400_000)
  // The second login would bring to light a notice that is told twice.
  for (let login = 0; login < 2; login++) {
    WebTool.login()
    clock.step(1000)
  }
  expect(heard).toEqual(['during a cut'])
})

test('what she tells the world before she has entered one of its rooms is heard in the first', () => {
  // Only Mei joins the world. The player has been put on the chat channel alone, so her line there
  // has to wait for a room.
  mei.say({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL_ADD, type: MSG_TYPE.world })
  WebTool.web_msg('fireworks', MSG_TYPE.world)
  clock.step(1000)
  expect(mei.heard.at(-1)).toBe('fireworks')
})

test('who deletes a private conversation deletes it for herself alone', () => {
  const pages = [MEI, 103].map((user_id) => {
    const heard: { action?: string; content: { content: string }[] }[] = []
    const page = chat.connect({ send: (text) => void heard.push(JSON.parse(text).data), close() {} })
    const say = (frame: object): void => page.hear(JSON.stringify(frame))
    say({ action: OZ_WEB_CONST.OZ_WEB_LOGIN, user_id, sid: 1 })
    return { say, heard }
  })
  const [writer, reader] = pages
  writer?.say({ action: OZ_WEB_CONST.OZ_WEB_PRI, to_id: 103, content: 'hello' })
  writer?.say({ action: OZ_WEB_CONST.OZ_WEB_DELETE, content: 103 })
  writer?.say({ action: OZ_WEB_CONST.OZ_WEB_HIST, content: 103 })
  reader?.say({ action: OZ_WEB_CONST.OZ_WEB_HIST, content: MEI })
  // The last frame of each page answers its request for the history: empty for the writer, who
  // deleted it, and whole for the reader.
  expect(pages.map(({ heard }) => heard.at(-1)?.content.map(({ content }) => content))).toEqual([[], ['hello']])
})

test('who is muted is told until when', () => {
  // Just enough for this server to admit her and find her muted; the time given by `muted` must
  // come back as `end_time`.
  const regulars: Partial<Regulars> = {
    rooms: new RoomTalk(new World()),
    knows: () => true,
    admits: () => true,
    muted: () => 1_700_000_000,
  }
  const heard: object[] = []
  const peer = { send: (text: string) => void heard.push(JSON.parse(text).data), close() {} }
  const { hear } = new ChatServer(regulars as Regulars).connect(peer)
  hear(JSON.stringify({ action: OZ_WEB_CONST.OZ_WEB_LOGIN, user_id: MEI, sid: 1 }))
  hear(JSON.stringify({ n: 1, ...line('hello') }))
  expect(heard.at(-1)).toMatchObject({ ret: -3, end_time: 1_700_000_000 })
})

test('a server that answers no beats may be silent: she is logged in once', () => {
  const login = { action: OZ_WEB_CONST.OZ_WEB_LOGIN_CB, ret: '1', msg: 'golang server', time: 5 }
  let logins = 0
  sockets.open = (_, events) => {
    clock.after(10, events.open)
    const send = (text: string): void => {
      // Whatever is not a login, beats included, goes unanswered. A page that took this silence
      // for a dead line would log in again within the 200 s and be counted twice.
      if (JSON.parse(text).action !== OZ_WEB_CONST.OZ_WEB_LOGIN) return
      logins++
      clock.after(10, () => events.text(JSON.stringify(login)))
    }
    return { send, close() {} }
  }
  WebTool.logout()
  chat_socket.clear()
  WebTool.login()
  clock.step(200_000)
  expect([logins, chat_socket.state]).toEqual([1, 'ready'])
})

test('a second login keeps the line', () => {
  WebTool.login()
  clock.step(100)
  expect(WebTool.check_socket(false)).toBe(true)
})

test('a server that does not count passes on the numbers of its senders: they lose no line', () => {
  // The numbers go back and repeat: 7, 1, 1. Taken for the server's own count, the second and
  // third would look like lines already heard and be dropped.
  for (const [text, n] of [7, 1, 1].entries())
    chat.shout(JSON.stringify({ ...line(text), n, user_id: MEI, info: INFO, time: 1 }))
  clock.step(100)
  expect(read()).toEqual(['Mei: 0', 'Mei: 1', 'Mei: 2'])
})

test('ten thousand lines at once are read; so are those that came while the line was cut', () => {
  const kept = vi.spyOn(Lines.prototype, 'saveMessage')
  // The clock stands still until all 10,000 lines are said. They stay below MOST_KEPT, which is
  // 20,000; beyond it the server would count the page as lost.
  for (let turn = 0; turn < 5000; turn++) mei.say(line(String(turn)))
  chat.cut()
  for (let turn = 5000; turn < 10_000; turn++) mei.say(line(String(turn)))
  clock.step(5000)
  expect(kept.mock.calls.map(([{ content }]) => content)).toEqual(
    Array.from({ length: 10_000 }, (_, turn) => `${turn}`),
  )
})

test('what was on its way is not lost; of what is said without a line, the last fifty', () => {
  for (let turn = 0; turn < 200; turn++) WebTool.web_msg(`way ${turn}`, MSG_TYPE.chat)
  chat.cut()
  clock.step(10)
  for (let turn = 0; turn < 60; turn++) WebTool.web_msg(`off ${turn}`, MSG_TYPE.chat)
  clock.step(5000)
  const lines = read()
  // All 200 that were on their way, and 50 of the 60 said without a line: "off 0" to "off 9" are
  // dropped, so index 200 holds "off 10".
  expect([lines.length, lines[199], lines[200], lines.at(-1)]).toEqual([250, 'I: way 199', 'I: off 10', 'I: off 59'])
})

// `constructor`, `__proto__` and `toString` are names that a plain object inherits, so looking
// them up could find something that is neither a handler nor a channel.
test.each([
  '',
  '{"action":',
  'null',
  '[]',
  '{"n":1,"got":0}',
  '{"action":"constructor"}',
  '{"action":"OZ_WEB_LOGIN_CB","ret":1,"pri_list":7}',
  '{"action":"OZ_WEB_HISTORY_CB","type":"chat","content":"all"}',
  '{"action":"OZ_WEB_HISTORY_CB","type":"__proto__","content":[]}',
  '{"action":"OZ_WEB_CHANNEL","type":"toString","content":"x"}',
  '{"action":"OZ_WEB_NOTICE_ALL_CB"}',
  '{"ret":-5}',
  '{"action":"OZ_WEB_CHANNEL","type":"none","data":{"action":"OZ_WEB_CHANNEL","type":"chat","user_id":9001,"time":5,"content":"x"}}',
])('a broken frame changes nothing: %s', (text) => {
  mei.say(line('before'))
  clock.step(100)
  chat.shout(text)
  // Leaves time to reconnect, should the frame have cost her the line.
  clock.step(2000)
  mei.say(line('after'))
  WebTool.web_msg('mine', MSG_TYPE.chat)
  clock.step(1000)
  expect(read()).toEqual(['Mei: before', 'Mei: after', 'I: mine'])
})

// The numbers are seconds from the cut to each new opening. A line that closes is tried again
// after gaps of 2, 4, 8 and 16 s, then of 30; the next try would come at 121, after the logout.
// One that opens and stays silent is replaced after 33 and then 35 s.
test.each([
  ['is down', 'close', [1, 3, 7, 15, 31, 61, 91]],
  ['says nothing', 'open', [1, 34, 69]],
] as const)('a server that %s is tried again and again, until the player logs out', (_, event, times) => {
  const opened: number[] = []
  sockets.open = (__, events) => {
    opened.push(Math.round((clock.now() - cut) / 1000))
    clock.after(10, events[event])
    return { send() {}, close() {} }
  }
  // Used inside `sockets.open` above, which the page calls only after the restart, when this has
  // its value.
  const cut = clock.now()
  chat.restart()
  clock.step(100_000)
  WebTool.logout()
  // A try made after the logout would add to `opened` and fail the comparison.
  clock.step(100_000)
  expect(opened).toEqual(times)
})
