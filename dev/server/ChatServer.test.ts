import { beforeEach, expect, test } from 'vitest'
import type { ChatMessage } from '#core/chat/messages'
import { sockets } from '#core/chat/socket'
import { WebTool } from '#core/chat/WebTool'
import { Main } from '#core/Main'
import { MSG_TYPE, OZ_WEB_CONST } from '#core/names/chat'
import { http } from '#core/net/http'
import { fresh_page, stand_in } from '#core/testing'
import { clock } from '#engine/clock'
import { ChatServer } from './ChatServer'
import { direct_chat } from './direct'

let server: ChatServer
let queue: ChatMessage[]
let opened: number[]

beforeEach(() => {
  fresh_page()
  http.send = () => ({ abort() {} })
  WebTool.logout()
  ;[server, queue, opened] = [new ChatServer(), [], []]
  Object.assign(Main, { USER_ID: 101, SER_ID: 1 })
  stand_in('GameProxy', { user_name: 'Lan', user_vip: 0 })
  stand_in('TongPaoProxy', {})
  stand_in('UnionProxy', {})
  stand_in('DataProxy', { check_zskf_msg: () => false })
  const _msg_que: Record<string, ChatMessage[]> = {}
  stand_in('ChatProxy', {
    _msg_que,
    last_send: {},
    nshow_msg2: [],
    pri_list: [],
    set_delay() {},
    sendFreshMsg() {},
    get_common_info: () => undefined,
    set_web_type_msg(_kind: string, message: ChatMessage) {
      const known = queue.some(({ content, user_id }) => content === message.content && user_id === message.user_id)
      if (!known || !message.hist) queue.push(message)
    },
  })
  const open = direct_chat(server)
  sockets.open = (address, events) => {
    opened.push(Math.round(clock.now() / 1000))
    return open(address, events)
  }
})

const heard = () => queue.filter(({ user_id }) => user_id).map(({ user_id, content }) => `${user_id} ${content}`)

test('two players talk through a cut line: every line arrives once, in order, from who sent it', () => {
  const other = server.connect({ send() {}, close() {} })
  const say = (fields: object) => other.hear(JSON.stringify(fields))
  say({ action: OZ_WEB_CONST.OZ_WEB_LOGIN, user_id: 102 })
  say({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL_ADD, type: MSG_TYPE.chat, channel_id: 1 })
  WebTool.login()
  WebTool.web_add(MSG_TYPE.chat)
  WebTool.web_msg('1', MSG_TYPE.chat)
  clock.step(1000)
  say({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL, type: MSG_TYPE.chat, content: '2', user_id: 1 })
  clock.step(1000)
  server.cut()
  clock.step(10)
  WebTool.web_msg('3', MSG_TYPE.chat)
  clock.step(5000)
  say({ action: OZ_WEB_CONST.OZ_WEB_CHANNEL, type: MSG_TYPE.chat, content: { content: '4', user_id: 1 } })
  clock.step(1000)
  expect(heard()).toEqual(['101 1', '102 2', '101 3', '102 4'])
})

test('a server that is down is tried again after 1, 2, 4 ... 30 seconds, until the player logs out', () => {
  server.connect = () => {
    throw new Error('down')
  }
  const open = sockets.open
  sockets.open = (address, events) => {
    clock.after(10, events.close)
    try {
      return open(address, events)
    } catch {
      return { send() {}, close() {} }
    }
  }
  WebTool.login()
  clock.step(100_000)
  expect(opened).toEqual([0, 1, 3, 7, 15, 31, 61, 91])
  WebTool.logout()
  clock.step(100_000)
  expect(opened.length).toBe(8)
})
