/*
 * Plays deals on the market against a test server and checks what they leave behind: posts in the
 * chat, notices to other players, and which children, spirits and weapons she still has. Some
 * tests hand a reply straight to a method of HeiShiProxy; others set the server's answer by hand
 * and send a request or a notice. What is sent with cs_data is answered only once the clock has
 * been moved on, and some tests use that gap.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { receive } from '#core/chat/receive'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { MSG_TYPE, OZ_WEB_CONST, WEB_NOTICE } from '#core/names/chat'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { cs_data } from '#core/net/NetLoader'
import { storage } from '#core/storage'
import { server_clock } from '#core/tools/server_clock'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { deal_post, type Line } from '#social/state/chat/foreign'
import { LISTED } from '#wardrobe/state/weapon_rules'
import { OFFER_TIME } from '../trading'
import { child_withdrawal } from './outcomes'

const market = () => retrv('HeiShiProxy')
const chat = () => retrv('ChatProxy')

/** A member who knows her children and her bag. */
function at_home(): void {
  play('m1')
  for (const t of [OZ_NETS.CS_HZS_DATA, OZ_NETS.CS_PACK_TYPE_ITEM]) cs_data({ t })
  // The answers arrive by the game's clock, so children and bag are there only after this step.
  clock.step(1000)
}

// WebTool is shared by the tests, so a spy left on it would still be in place in the next one.
afterEach(() => void vi.restoreAllMocks())

test('the chat hears of a famous child on the open market; the one buyer is told herself', () => {
  at_home()
  const said = vi.spyOn(WebTool, 'web_msg')
  const told = vi.spyOn(WebTool, 'web_notice')
  const child = retrv('PalaceProxy').hzs_list1.find(({ fenghao }) => fenghao)
  const offer = (meili: number, to_id: number) => {
    // The record is changed in place, since the handler looks the child up in the palace by her
    // id. With no such child the id would be NaN, the handler would stop early and the counts
    // below would not match.
    Object.assign(child ?? {}, { meili })
    // State 7 is child_offer.done.
    market().hs_gua_zn({ state: 7, zinv_id: Number(child?.id), price: 500, to_id, to_name: '', hei_id: 3 })
    return [said.mock.calls.length, told.mock.calls.length]
  }
  // The counts run on from call to call. A charm of 99 stays below the limit of 100 and is not
  // announced, 100 is, and the third offer goes to 9001 alone: one notice, and no second post in
  // spite of the same charm.
  expect([offer(99, 0), offer(100, 0), offer(100, 9001)]).toEqual([
    [0, 0],
    [1, 0],
    [1, 1],
  ])
  expect(said.mock.calls[0]).toMatchObject(['', MSG_TYPE.deal, { pinli: 'x500', hei_id: '3', zinv_id: child?.id }])
})

/** Gifts that two suitors offer for her child 7, and one for her child 8. */
function gifts(): Line[] {
  const gift = (user_id: number, kjia_id: number, zinv_id: number): Line => {
    const other = deal_post({ pinli: 4, to_id: 101, kjia_id, zinv_id })
    return { type: MSG_TYPE.deal, user_id, time: kjia_id, content: '', ...(other && { other }) }
  }
  // Posts 1 and 3 come from the same suitor for the same child, post 2 from a rival, and post 4 is
  // about another child.
  return [gift(9001, 1, 7), gift(9002, 2, 7), gift(9001, 3, 7), gift(9001, 4, 8)]
}

// Outcomes stand in the order of the posts. Refusing 9001 settles both of his posts about child 7
// with -1 and leaves the rival's open; accepting marks his with 1 and the rival's with -1. The
// post about child 8 stays open in both cases.
test.each([
  ['refuses', [-1, undefined, -1, undefined], 'kanjia_jujue'],
  ['takes', [1, -1, 1, undefined], 'kanjia_tongyi'],
])('what she %s is settled in all posts about that child, and kept by its number', (what, outcomes, key) => {
  play('m1')
  const told = vi.spyOn(WebTool, 'web_notice')
  const posts = gifts()
  chat()._msg_que[MSG_TYPE.deal] = posts
  // The replies below do not say which post they answer; it is the one set here.
  chat().kanjia_lyzn_data = posts[0]
  const feizi = { mid: 1007, user_id: 9001 }
  if (what === 'takes') market().kanjia_agree_cb({ state: 6, feizi })
  else market().kanjia_jujue_cb({ state: 4 })
  expect(posts.map(({ other }) => (other as { shixiao?: number }).shixiao)).toEqual(outcomes)
  // The stored "1" is the kjia_id of the first post.
  expect(storage.get(key)).toBe('1')
  // Only an accepted gift sends a notice, to the suitor and with the child's record. After a
  // refusal the list of calls must be empty.
  expect(told.mock.calls).toMatchObject(what === 'takes' ? [[{ to_id: 9001, type: WEB_NOTICE.ADDFZ, feizi }]] : [])
})

test('her gift is posted to the family, and what it took has left the bag', () => {
  at_home()
  const said = vi.spyOn(WebTool, 'web_msg')
  const [post] = gifts()
  chat().chat_lyzn_data = post
  // State 5 is gift_offer.done. The reply names neither child nor family, so 7 and 9001 in the
  // expected post come from chat_lyzn_data. The bag must end up with the very counts that pinli
  // gives.
  market().init_kanjia_cb({ state: 5, id: 12, pinli_id: 5, pinli: { 617: 3, 48001: 1 } } as Replies['SC_CHAT_KANJIA'])
  expect([617, 48_001].map((id) => retrv('PackProxy').get_item_num(id))).toEqual([3, 1])
  expect(said.mock.calls).toMatchObject([['', MSG_TYPE.deal, { to_id: 9001, kjia_id: 12, pinli: 5, zinv_id: 7 }]])
})

test('a gift goes to the family of which she has asked, also when she has tapped on another child since', () => {
  const { bodies, server } = play('m1')
  server.by_hand({ CS_FZ_INFO: { state: 1, type: 12, info: { id: 7, pinli: 2 } } })
  cs_data({ t: OZ_NETS.CS_FZ_INFO, mid: 1007, type: 12, to_id: 9001 })
  // This has to happen between the request and the step of the clock, while the answer is still on
  // its way. The second post is from 9002, so a window opened for the current post would show the
  // wrong family.
  chat().chat_lyzn_data = gifts()[1]
  clock.step(1000)
  expect(bodies(OZ_NOTICE.POP_VIEW).at(-1)).toMatchObject({ name: 'HzLyinGiftPop', param: { to_id: 9001 } })
})

test('a child of whom the chat has told is on offer, though the answer is nothing but her record', () => {
  const { server } = play('m1')
  chat().common_info = [{ user_id: 9001, user_name: 'Mei', user_ser: 1 }]
  server.by_hand({
    CS_FZ_INFO: { state: 1, type: 17, zinv_info: { id: 7, user_id: 9001, jiage: 200, hei_res: 3600 }, data: [] },
  })
  ask({ t: OZ_NETS.CS_FZ_INFO, mid: 1007, type: 17, hei_id: 3 })
  // The record tells only that 3600 seconds are left, so the end is counted from the server's
  // time. The hei_id of 3 comes from the request, and the name from what the chat knows.
  const end = server_clock.s_time + 3600
  expect(market().jump_zinv).toMatchObject({ id: '7', hei_id: 3, jiage: 200, user_name: 'Mei', end })
})

test('whose child is on offer is known when she looks at it, though the list tells only her number', () => {
  const { server } = play('m1')
  server.by_hand({
    CS_HS_BUY_DATA: { state: 1, type: 0, page_id: 1, total: 1, data: [{ id: 7, hei_id: 3, user_id: 7001, jiage: 5 }] },
    CS_USER_CHAT: { data: [{ user_id: 7001, name: 'Mei', avatar: [1, 0], level: 40, vip: 1 }] },
  })
  ask({ t: OZ_NETS.CS_HS_BUY_DATA, type: 0, page_id: 1 })
  // Gives the chat time to learn who 7001 is. The offers in the list were read before that, with
  // an empty name.
  clock.step(1000)
  // Looking at an offer reads it anew, and this time the name is found.
  for (const offer of market().hs_buy_arr) market().set_jump_zinv(offer)
  expect(market().jump_zinv).toMatchObject({ id: '7', user_name: 'Mei' })
})

test('what somebody buys has left her; what she has bought back stays, though its old price still waits', () => {
  play('top1')
  for (const t of [OZ_NETS.CS_LINGYAO_INFO, OZ_NETS.CS_SPACEWEAPON_MAIN]) ask({ t })
  const { lingyaos } = retrv('LingYaoProxy')
  const { user_space_weapon } = retrv('ClothesProxy')
  const [sold_spirit, own_spirit] = Object.values(lingyaos)
  const [sold_weapon, own_weapon] = Object.values(user_space_weapon)
  // Two of each are needed, one to sell and one to keep; the check also tells the compiler that
  // all four exist.
  if (!sold_spirit || !own_spirit || !sold_weapon || !own_weapon) throw new Error('She has too few')
  sold_spirit.sell = server_clock.s_time + OFFER_TIME
  sold_weapon.status = LISTED
  const price = { time: 1, price: 5, num: 1, name: '', buyer: '' }
  // All four have a price waiting, but only the first of each pair was marked as on offer above,
  // so only those two may go.
  const awards = [
    ...[sold_spirit, own_spirit].map(({ id }) => ({ ...price, id, type: 3, gone: id })),
    ...[sold_weapon, own_weapon].map(({ id }) => ({ ...price, id, type: 4, gone: id })),
  ]
  market().take_deals({ awards })
  // These are the objects fetched before the deals came in, so the removal must happen in them and
  // not in a copy.
  const has = [sold_spirit.id in lingyaos, own_spirit.id in lingyaos]
  has.push(sold_weapon.id in user_space_weapon, own_weapon.id in user_space_weapon)
  expect(has).toEqual([false, true, false, true])
})

/**
 * Gives back a function, because the table below is built before any game is played, and
 * Main.USER_ID must be read when the notice is heard.
 */
const heard = (type: string) => () =>
  receive({ action: OZ_WEB_CONST.OZ_WEB_NOTICE, type, user_id: 9001, to_id: Main.USER_ID })

test.each([
  ['a child', heard(WEB_NOTICE.XIAPIN), () => retrv('PalaceProxy').hzs_list1],
  [
    'a child whom she wants back',
    () => cs_data({ t: OZ_NETS.CS_HS_XYEND, zinv_id: 1, type: 0 }),
    () => retrv('PalaceProxy').hzs_list1,
  ],
  ['a spirit', heard(WEB_NOTICE.ELF), () => retrv('LingYaoProxy').lingyaos],
  ['a weapon', heard(WEB_NOTICE.wuqi), () => retrv('ClothesProxy').user_space_weapon],
] as const)(
  '%s that somebody has bought has left her, also where the server tells only of the price',
  (_, told, own) => {
    const { server } = play('top1')
    ask({ t: OZ_NETS.CS_HZS_DATA }, { t: OZ_NETS.CS_LINGYAO_INFO }, { t: OZ_NETS.CS_SPACEWEAPON_MAIN })
    const before = Object.keys(own()).length
    // Set only after the first lists have come, so she starts with her belongings and every later
    // answer is empty. The award has no gone, so it does not say what was sold.
    server.by_hand({
      CS_XYD_MAIN: { awards: [{ id: 1, type: 1, time: 1, price: 5, num: 1, name: '', buyer: '' }] },
      CS_HS_XYEND: { state: child_withdrawal.gone },
      // Children are asked for palace by palace, so the answer repeats the palace_id of its
      // request.
      CS_HZS_DATA: ({ palace_id }) => ({ palace_id, info1: [] }),
      CS_LINGYAO_INFO: { data: [] },
      CS_SPACEWEAPON_MAIN: { state: plain_outcome.done, allWeapon: [], forgeWeapon: [] },
    })
    told()
    clock.step(1000)
    // The first value guards against a list that was empty from the start, which would pass
    // without proving anything.
    expect([before > 0, Object.keys(own()).length]).toEqual([true, 0])
  },
)
