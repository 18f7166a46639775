/*
 * Checks the rules of the chat: how a bubble is laid out, how times are written, how the queue is
 * cut into pages, and who may post how soon. Each test starts from a new play() and then sets
 * levels, VIP or messages straight on the proxies. Time moves by clock.step, so waits of minutes
 * are tested without waiting.
 */
import { beforeEach, expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { MSG_TYPE } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { traditional } from '#dev/content/texts'
import { type Playing, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { cal_img_txt } from './layout'
import { is_header, time_text } from './Paging'

const { world, chat: server, union } = MSG_TYPE
const chat = () => retrv('ChatProxy')
let page: Playing

beforeEach(() => {
  page = play()
})

// The measure gives 26 to each code point. In the first row 你好 ends at 52, where the face stands,
// and the text goes on at 102, so a face takes 50. A line holds 390: thirteen signs and a face
// come to 388 and fit, the second face drops to y 40. A full stop may hang over the edge without
// widening the bubble.
test.each([
  ['你好[微笑]呀', ['0,0 你好', '102,0 呀'], ['52,0 1'], 128],
  ['a&&3&&[无]', ['0,0 a&&3&&[无]'], [], 234],
  [`${'字'.repeat(15)}👍🏽`, [`0,0 ${'字'.repeat(15)}`, '0,40 👍🏽'], [], 390],
  [`${'字'.repeat(15)}。字`, [`0,0 ${'字'.repeat(15)}。`, '0,40 字'], [], 390],
  [`${'字'.repeat(13)}[大笑][加油]`, [`0,0 ${'字'.repeat(13)}`], ['338,0 2', '0,40 20'], 390],
])('the bubble of %s', (text, pieces, faces, width) => {
  const laid = cal_img_txt(text, (piece) => 26 * [...piece].length)
  const places = [laid.text_arr, laid.express_arr].map((all) => all.map(({ x, y, key }) => `${x},${y} ${key}`))
  expect([...places, laid.width]).toEqual([pieces, faces, width])
})

test('an emoji is seen whichever script its sender and its reader write', () => {
  const scripts: string[][] = [Lang.lt029, traditional(Lang.lt029)]
  const seen = scripts.flatMap((own) => {
    // scripts was filled before this line, so overwriting Lang.lt029 leaves both lists whole. Two
    // readers times two senders give four results, and each must hold the faces 1, 2, 3 and so on.
    Object.assign(Lang, { lt029: own })
    return scripts.map((sent) => cal_img_txt(sent.map((word) => `[${word}]`).join(''), () => 0).express_arr)
  })
  const all = scripts[0]?.map((_, place) => String(place + 1))
  expect(seen.map((faces) => faces.map(({ key }) => key))).toEqual([all, all, all, all])
})

test.each([
  [[3, 1, 0, 30], [3, 1], '上午0:30'],
  [[3, 1, 12, 5], [3, 2], '昨天 下午12:05'],
  [[2, 31, 13, 7], [3, 1], '3月31日 下午1:07'],
] as const)('%j read on %j', ([month, day, hour, minute], [m, d], text) => {
  // Months count from 0: [2, 31] is 31 March and [3, 1] is 1 April.
  const then = new Date(2026, month, day, hour, minute)
  const now = new Date(2026, m, d, 20)
  expect(time_text(Number(then) / 1000, Number(now) / 1000)).toBe(text)
})

test('pages hold twenty lines within ten minutes, and short ones come together', () => {
  const times = [100, 2000, 2600, ...Array.from({ length: 22 }, (_, place) => 5000 + place)]
  chat()._msg_que[union] = times.map((time) => ({ type: union, time, content: 'a' }))
  const spans = (direction: -1 | 1, from?: number) =>
    chat()
      .get_web_type_msg(union, direction, from)
      ?.filter(is_header)
      .map(({ start, end }) => `${start}-${end}`)
  expect([spans(-1), spans(-1, 4), spans(1, 2), spans(1, 25)]).toEqual([['5-24'], ['0-0', '1-2', '3-4'], ['2-24'], []])
})

test.each([
  [35, 0, [false, true, true], [30, 30]],
  [20, 3, [false, true, false], [25, 30]],
  [10, 7, [true, true, true], [20, 0]],
])('level %i with VIP %i: where she may write, and how long she waits', (user_lv, user_vip, gates, waits) => {
  Object.assign(retrv('GameProxy'), { user_lv, user_vip })
  expect([world, server, MSG_TYPE.private].map((type) => chat().check_enabel(type))).toEqual(gates)
  // A call with content counts as a post; the one without it below reads the seconds left.
  for (const type of [world, server]) chat().check_chat_cd({ type, content: 'a' })
  expect([world, server].map((type) => chat().check_chat_cd({ type }))).toEqual(waits)
})

test.each([
  [['abcdefghij', 'abcdefghiJ 123!'], false, 60, 0],
  [['abcdefghij', 'abcdefghiJ', 'abcdefghIJ'], false, 3600, 1],
  [['abcdefghij', 'abcdefghij', 'abcdefghij'], true, 30, 0],
  [['abcdefghij', 'something else', 'abcdefghij'], false, 30, 0],
  [['abcd 12345', 'abcd 12345'], false, 30, 0],
])('repeating %j (replayed: %s)', (posts, hist, wait, bans) => {
  retrv('GameProxy').user_vip = 0
  for (const content of posts) {
    // 61 seconds outlast the waits of 30 and 60, so the next post is not held up by the last.
    clock.step(61_000)
    chat().check_chat_cd({ type: server, content, hist })
  }
  expect(chat().check_chat_cd({ type: server })).toBe(wait)
  clock.step(1000)
  expect(page.sent(OZ_NETS.CS_CHAT_BANSELF)).toHaveLength(bans)
})
