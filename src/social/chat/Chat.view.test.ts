/*
 * Tests the chat through a page that runs against a simulated server. A test taps and types as the
 * player does, lets time pass, and compares the queues in the chat proxy with what is on the
 * screen. A second connection plays another player and can send frames that an ordinary page would
 * not. Reloading shows what the server has kept, as opposed to what the page merely remembered.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { chat_socket } from '#core/chat/socket'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_WEB_CONST as A, MSG_TYPE, WEB_CHAT, WEB_NOTICE } from '#core/names/chat'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { words as filter } from '#core/tools/words'
import { state_changed } from '#core/views/changed'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { chat_pass, voice } from '#dev/server/chat_rules'
import { power } from '#dev/server/faces'
import { player_of } from '#dev/server/others'
import { profile } from '#dev/server/profile'
import { app } from '#engine/app'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { ChatTextRender } from '../common/ChatTextRender'
import { MOST_LINES } from '../state/chat/Lines'
import { ChatListUI } from './ChatListUI'

/** No friend of hers. */
const PEER = 9070
const chat = () => retrv('ChatProxy')
/**
 * Flattens a queue to plain texts: content in several pieces is joined into one string, and a
 * queue that does not exist yet gives an empty list.
 */
const words = (key: string): string[] =>
  (chat()._msg_que[key] ?? []).map(({ content }) =>
    Array.isArray(content) ? content.map(({ text }) => text).join('') : content,
  )

async function say(game: Game, text: string): Promise<void> {
  await game.type('input_et', text)
  await game.tap('send_b')
}

/** Another page, whose player sends whatever she likes. */
function peer(
  game: Game,
  user_id = PEER,
  hear: (text: string) => void = () => {},
): (type: string, fields: object) => void {
  const line = game.page.chat.connect({ send: hear, close() {} })
  const send = (frame: object) => line.hear(JSON.stringify(frame))
  // The key belongs to PEER even if another user_id is claimed, so a login under a foreign id
  // carries a key that does not fit it.
  const player = player_of(game.server.world, PEER)
  send({ action: A.OZ_WEB_LOGIN, user_id, sid: 1, md5: player && chat_pass(player).key })
  send({ action: A.OZ_WEB_CHANNEL_ADD, type: MSG_TYPE.world })
  // The given fields come last and may replace the action, the type or the info.
  return (type, fields) => send({ action: A.OZ_WEB_CHANNEL, type, info: ['{1}梅', [1, 0], 30, 60, 1], ...fields })
}

const nodes_in = (node: DisplayNode): DisplayNode[] => [node, ...node.children.flatMap(nodes_in)]
const rows_in = (node: DisplayNode): ChatTextRender[] => nodes_in(node).filter((each) => each instanceof ChatTextRender)

test('she talks, waits, repeats herself and changes the room', async () => {
  const game = await enter('m1', {
    prepare: ({ player }) => Object.assign(profile(player), { user_lv: 45, user_vip: 0 }),
  })
  await game.tap('chat_b')
  await game.type('input_et', '今天天气真好')
  // Two emojis are tapped and one is deleted as a whole word, so a single [微笑] is sent.
  await game.tap('emoji_b', 'BiaoqingRender', 'BiaoqingRender', 'delete_b', 'send_b')
  await say(game, '太快了')
  // The second line came too soon: the last one in the queue is still the first, and a message
  // names the seconds left.
  expect([words('chat').at(-1), game.page.floats().at(-1)]).toEqual([
    '今天天气真好[微笑]',
    expect.stringContaining('秒后'),
  ])
  await game.pass(30_000)
  await say(game, '今天天气真好[微笑]！')
  await game.reload()
  await game.tap('chat_b')
  // The line just sent differs from the first by one sign, and after a reload the wait is still
  // over 30.
  expect(chat().check_chat_cd({ type: 'chat' })).toBeGreaterThan(30)
  await game.pass(60_000)
  await game.tap('emoji_b', '大表情', 'BiaoqingRender', '世界', 'room_b', '锦绣厅')
  expect([words('chat').at(-1), game.page.floats().at(-1)]).toEqual(['[陛下万安]', '该房间人数已满'])
  await game.tap('长乐厅')
  // The hyphen does not hide the word. Once a word is found, the whole line loses its signs, so
  // the question mark goes too.
  await say(game, '有人代-充吗？')
  expect([game.text('place_t'), words('world').at(-1)]).toEqual(['长乐厅', '有人*吗'])

  await game.pass(60_000)
  const check = vi.spyOn(filter, 'check_mgz').mockResolvedValue('')
  await say(game, '不该说的')
  check.mockRestore()
  // A line that did not pass stays in the field to be changed, and the channel still ends with the
  // earlier one.
  expect([game.text('input_et'), words('world').at(-1)]).toEqual(['不该说的', '有人*吗'])
})

test('she whispers, is answered, blocks, and ends the talk', async () => {
  const game = await enter('m1')
  await game.tap('chat_b', '不早了 > tx_ui', 'ChatTxView.chat_b')
  const [id = ''] = chat().pri_list
  const other = player_of(game.server.world, id)
  expect(chat().get_common_info(id)?.zhanli).toBe(other && power(other))
  await say(game, '在吗')
  // The second line of the talk is the partner's answer; its first three characters are enough to
  // find it on the screen.
  await game.tap(
    '在吗 > tx_ui',
    `${words(`SL${id}`)[1]?.slice(0, 3)} > tx_ui`,
    'block_b',
    'AlertView.ok_b',
    'ChatTxView.close_b',
  )
  await say(game, '还在吗')
  await game.tap('pingbi_b')
  expect(game.page.floats().at(-1)).toBe('您已屏蔽该玩家')

  await game.tap('settings_b', 'stranger_b')
  await game.reload()
  peer(game)(MSG_TYPE.private, { action: A.OZ_WEB_PRI, to_id: Main.USER_ID, content: '加我微信' })
  await game.tap('chat_b', '私聊', 'manage_b', `${other?.name.slice(0, 3)} > remove_b`)
  // The partner was removed by hand and the stranger did not get in, so the service's entry is
  // what is left.
  expect([chat().stranger, chat().pri_list]).toEqual([1, [String(OZ_COMMON.ZSKF_UID)]])
})

test.each([
  ['a friend', MSG_TYPE.private, `SL${PEER}`],
  ['her guild', MSG_TYPE.union, MSG_TYPE.union],
])('what she and %s say is seen without a history, and below one that comes late', async (_, type, key) => {
  const game = await enter('m1')
  const { receive } = chat_socket
  // The socket is shared by the tests, so its receiver is restored even if this test fails.
  onTestFinished(() => {
    chat_socket.receive = receive
  })
  const histories: string[] = [A.OZ_WEB_HIST_CB, A.OZ_WEB_HISTORY_CB]
  // History frames are swallowed here; other frames go on to the real receiver.
  chat_socket.receive = (frame) => histories.includes(frame.action) || receive(frame)
  delete chat()._msg_que[key]
  chat().last_type = type
  if (type === MSG_TYPE.private) chat().add_pri(PEER)
  await game.open('ChatScreen', type === MSG_TYPE.private ? { to_id: PEER } : undefined)
  const list = nodes_in(app.stage).find((node) => node instanceof ChatListUI)
  // The sign for waiting is there at first, and must be gone after 6000 although no history has
  // come.
  const waits = [list?.wait_ui.present]
  await game.pass(6000)
  expect([...waits, list?.wait_ui.present]).toEqual([true, false])

  await say(game, '在吗')
  await game.pass(2000)
  const hers = { type, user_id: PEER, to_id: Main.USER_ID }
  const action = type === MSG_TYPE.private ? A.OZ_WEB_PRI : A.OZ_WEB_CHANNEL
  receive({ ...hers, action, time: chat().s_time, content: '我在' })
  await game.pass(6000)
  expect([game.sees('在吗'), game.sees('我在')]).toEqual([true, true])

  const asked = chat()._msg_que[key]?.find(({ content }) => content === '在吗')
  // The late history repeats her own line and adds one with time 1, older than both; the repeated
  // line must not appear twice.
  const content = [asked, { ...hers, time: 1, content: '早先说的' }]
  receive({ action: A.OZ_WEB_HIST_CB, type, content, ...(type === MSG_TYPE.private && { to_id: PEER }) })
  await game.settle()
  expect(words(key).filter((text) => ['早先说的', '在吗', '我在'].includes(text))).toEqual(['早先说的', '在吗', '我在'])
  expect(game.sees('早先说的')).toBe(true)
})

test('older lines come without a jump, and a new one does not move the reader', async () => {
  const game = await enter('m1')
  const send = peer(game)
  // The texts are padded by 0 to 19 characters, so that the rows can differ in height and a
  // position does not follow from a count.
  for (let line = 0; line < 45; line++) send('chat', { content: `第${line}句${'好'.repeat(line % 20)}` })
  await game.settle(1000)
  // The page's clock may be ahead of the one that stamps the lines.
  chat()._msg_que.chat?.push({ type: 'chat', time: chat().s_time + 9, content: '提醒' })
  await game.tap('chat_b')
  const shown = (start: string) =>
    rows_in(app.stage).find(
      ({ present, data }) => present && data && 'content' in data && String(data.content).startsWith(start),
    )
  const scroller = shown('第44句')?.parent?.parent
  Object.assign(scroller ?? {}, { scrollV: 0 })
  await game.settle()
  // The lowest line number on the screen marks the reader's place; its height on the stage is
  // compared from here on.
  const oldest = Array.from({ length: 45 }, (_, line) => line).find((line) => shown(`第${line}句`)) ?? 0
  const top = () => shown(`第${oldest}句`)?.toStage(0, 0).y
  const before = top()
  const queue = chat()._msg_que.chat ?? []
  // Enough old lines to fill the queue are put before the present ones; once the next line has
  // arrived, the queue must be back at MOST_LINES.
  queue.unshift(...Array.from({ length: MOST_LINES }, () => ({ type: 'chat', time: 1, content: '旧话' })))
  scroller?.emit('changeEnd')
  for (const content of ['新的', '更新的']) {
    send('chat', { content })
    await game.settle(10_000)
    // The reader's line has moved by less than half a unit, the line before it is now there, and a
    // notice tells of the new one.
    expect([top(), !!shown(`第${oldest - 1}句`), game.sees('有新消息'), queue.length]).toEqual([
      expect.closeTo(Number(before), 0),
      true,
      true,
      MOST_LINES,
    ])
  }
  await game.tap('有新消息')
  expect(game.sees('更新的')).toBe(true)
})

test('a player is silent when the game server has silenced her, and not because somebody says so', async () => {
  const game = await enter('m1')
  const send = peer(game)
  const sender = player_of(game.server.world, PEER)
  // The sender stands 9 VIP levels above her, so the claim cannot fail for want of rank.
  Object.assign(sender ? profile(sender) : {}, { user_vip: retrv('GameProxy').user_vip + 9 })
  const left: number[] = []
  for (const seconds of [0, 3600]) {
    voice(game.visit.player).muted = game.visit.now + seconds
    await game.reload()
    // The sender claims that she is silenced until a time far ahead; this must leave no trace in
    // either round.
    send('chat', { other: { type: WEB_CHAT.zhangzui, to_id: Main.USER_ID, ban_time: 4e9 } })
    await game.settle(1000)
    // Seconds become minutes: 3600 set on the server gives 60, and 0 gives 0 despite the claim.
    left.push(Math.round(chat().check_chat_cd({ type: 'chat' }) / 60))
  }
  expect(left).toEqual([0, 60])
})

test('whom she mutes loses her line, also after a reload', async () => {
  const game = await enter('m1', { prepare: ({ player }) => Object.assign(profile(player), { user_vip: 20 }) })
  await game.tap('chat_b', '世界', '算我一个。 > tx_ui', 'mute_b', 'AlertView.ok_b')
  expect([words('chat').at(-1), words('world').includes('算我一个。')]).toEqual([
    expect.stringContaining('禁言'),
    false,
  ])
  await game.reload()
  await game.tap('chat_b', '世界')
  expect(words('world').at(-1)).toContain('今夜灯会')
})

test('a gift passes the marquee once, no larger than it can be, and is in the list only as history', async () => {
  const game = await enter('m1')
  const send = peer(game)
  // The number is far beyond what can be given; the text must say 99.
  const other = { type: 'gift', to_id: 9001, to_name: '官方客服', num: 2 ** 50 }
  const [giver, friend] = [PEER, 9001].map((id) => player_of(game.server.world, id)?.name)
  const gifts = () => words('world').filter((text) => text.startsWith(`${giver}向${friend}赠送了99场`)).length
  await game.tap('chat_b')
  send('world', { other })
  // The same gift once more as a notice to all, likewise sent by a player: it must not be counted
  // again.
  send('world', { action: A.OZ_WEB_NOTICE_ALL, content: { data: { ...other, other: { type: 'gift' } } } })
  await game.pass(3000)
  // The gift is on the marquee now: nothing waits behind it, and the list has no line of it.
  expect([game.text('news_t'), words('horse'), gifts()]).toEqual([
    expect.stringContaining(`${giver}向${friend}`),
    [],
    0,
  ])
  await game.reload()
  await game.tap('chat_b')
  // After a reload it has come back as history, once, and does not wait for the marquee again.
  expect([words('horse'), gifts()]).toEqual([[], 1])
})

test('nobody speaks as somebody else, or reads what two others or a guild say', async () => {
  const game = await enter('m1')
  const me = Number(Main.USER_ID)
  const friend = 9001
  await game.tap('chat_b')
  peer(game, me)('chat', { content: '我是她' })
  peer(game, friend)('chat', { content: '我是她' })
  WebTool.web_msg('密语', MSG_TYPE.private, { to_id: friend })
  await game.settle(500)
  const heard: string[] = []
  const send = peer(game, PEER, (text) => heard.push(text))
  // The channel's id is made of the two talkers' ids, so a third can name it; naming it must not
  // let her in.
  const talk = { type: MSG_TYPE.private, channel_id: `${me} ${friend}` }
  send(MSG_TYPE.private, { ...talk, action: A.OZ_WEB_CHANNEL_ADD })
  send(MSG_TYPE.private, { ...talk, content: '插话' })
  const guild = { type: MSG_TYPE.union, channel_id: `union|${Main.SER_ID}|${retrv('UnionProxy').union_id}` }
  send(MSG_TYPE.union, { ...guild, action: A.OZ_WEB_CHANNEL_ADD })
  send(MSG_TYPE.union, { ...guild, content: '插话' })
  await game.tap('家族')
  await say(game, '家事')
  expect([words('union').at(-1), words('union').includes('插话')]).toEqual(['家事', false])
  await game.reload()
  chat().get_msg_type(`SL${friend}`)
  await game.settle(500)
  // What the peer has heard is searched for the whisper and the guild's talk, so listening is
  // covered as well as speaking.
  expect([words('chat').includes('我是她'), /密语|家事|今日记得签到/.test(heard.join())]).toEqual([false, false])
  expect([words(`SL${friend}`)[0], words(`SL${friend}`).includes('插话')]).toEqual(['密语', false])
})

test('who loses her guild while she reads there can write no more, and can again once she has joined one here', async () => {
  const game = await enter('m1')
  await game.tap('chat_b', '家族')
  const can_write = () => [game.sees('send_b'), game.text().includes(Lang.chat_no_guild)]
  expect(can_write()).toEqual([true, false])
  const { union_id } = retrv('UnionProxy')
  retrv('UnionProxy').lose_guild()
  await game.settle()
  expect(can_write()).toEqual([false, true])
  retrv('UnionProxy').union_id = union_id
  state_changed()
  await game.settle()
  expect(can_write()).toEqual([true, false])
})

test('nothing that another player sends does harm', async () => {
  const game = await enter('m1')
  const send = peer(game)
  const own = () => JSON.stringify([chat().get_common_info(Main.USER_ID), chat().check_chat_cd({ type: 'chat' })])
  const before = own()
  const kinds =
    `gift lingtugift sszf xhsy hongbao union_hb tanhe jzmjlose uniontlttz sugarjx time fzp chatlibao chatyuyin
    __proto__ 17 20 21 24 27 101`
      .split(/\s+/)
      .concat(Object.values(WEB_CHAT))
  const fields =
    `id name num to_id to_name time cd ban_time bankey big hb_id hb_info names express item_type item_id zhiwu skin
    suit_id avatar hname meili skill skill_level daishu strengthen_lvl blood_potential text_arr system_type`.split(
      /\s+/,
    )
  // One value after another fills the listed fields: a missing one, a negative, her own id, a huge
  // number, a name from the prototype, objects where text belongs, and a long run of broken
  // placeholders.
  const values = [
    undefined,
    -1,
    Main.USER_ID,
    2 ** 50,
    '__proto__',
    { toString: 1, key: 99 },
    [{ text: 'a' }],
    '{0'.repeat(500),
  ]
  await game.tap('chat_b', '交易', '系统', '家族', '世界')
  await game.type('input_et', '写了一半')
  for (const value of values) {
    const all = Object.fromEntries(fields.map((field) => [field, value]))
    for (const type of ['chat', 'world', 'public', 'system', 'deal', 'horse'])
      for (const kind of kinds) {
        // The kind is set after the spread, so it survives whatever value the fields have.
        const other = { ...all, type: kind, pinli: 3 }
        send(type, {
          ...all,
          jump: true,
          hist: true,
          info: Array(12).fill(value),
          content: type === 'system' ? other : value,
          other,
        })
      }
    // One friend notice goes out for each of the 8 values; fewer than 3 requests for the friend
    // data may come of them.
    send('world', { action: A.OZ_WEB_NOTICE, type: WEB_NOTICE.HAOYOU, to_id: Main.USER_ID })
    send('world', { action: A.OZ_WEB_NWS_FIGHT, servers: [1], content: { ...all, type: 29 } })
    await game.pass(100)
  }
  send('world', { content: '长'.repeat(1_000_000) })
  send('world', { content: '一句实话' })
  await game.settle(500)
  expect([game.shown, own(), game.text('input_et')]).toEqual([['ChatScreen'], before, '写了一半'])
  expect([words('world').at(-2)?.length, game.sees('一句实话')]).toEqual([200, true])
  expect(game.page.sent(OZ_NETS.CS_FRIEND_SQ_DATA).length).toBeLessThan(3)
  const kept = Object.values(chat()._msg_que).flat()
  expect(
    kept.filter(
      ({ user_id, other }) => user_id && ['time', 'fzp', 'chatlibao', 'chatyuyin'].some((kind) => kind === other),
    ),
  ).toEqual([])
  await game.tap('交易', '系统', '本服', 'back_b')
  // 600 lines exceed the limit, and the queue keeps 500.
  for (let line = 0; line < 600; line++) send('chat', { content: '多' })
  await game.settle(500)
  expect([words('chat').length, words('horse').length <= 20]).toEqual([500, true])
})

test.each([
  ['comes back', 'back_b'],
  ['goes on to talk with her', 'chat_b'],
])('who looks at a player from the chat and %s still gets back to her friends', async (_, button) => {
  const game = await enter('old1')
  await game.open('FriendScreen')
  await game.tap('tab_ui > 好友', '互动', '私聊', '本服', 'list_ui > tx_ui', 'look_b', button)
  expect(game.shown).toEqual(['ChatScreen'])
  await game.tap('back_b')
  expect(game.shown).toEqual(['FriendScreen'])
})

test('a phone puts its keyboard away when she has written to her room', async () => {
  const asked: string[] = []
  // The stubbed shell notes the names it is called with.
  vi.stubGlobal('oz_shell', { call: (name: string) => asked.push(name) })
  onTestFinished(() => void vi.unstubAllGlobals())
  const game = await enter()
  await game.open('ActyTeamChatAlert')
  game.part('ActyTeamChatAlert.input_et').emit('focusOut')
  expect(asked).toContain('hideVirtualKeyboard')
})
