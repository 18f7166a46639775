/** The player's own pages and the market with answers as the game's own server writes them. */
import { beforeEach, expect, test, vi } from 'vitest'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { ask, type Playing, play } from '#dev/server/playing'
import { new_artifact } from '#hero/state/gear/collecting'

let page: Playing

// Each test gets a page of its own, as `by_hand` replaces answers on the page's server.
beforeEach(() => {
  page = play('old1')
})

// The answer writes the phone and the other number as numbers, and the proxy has to hold them as
// text. The answer about the new scene names no id at all, so the 2 in `ex_scene` can only come
// from the request.
test('a phone number and a scene are taken however the answer writes them', () => {
  const player = retrv('GameProxy')
  page.server.by_hand({
    CS_QKVIP_BD: { state: 3, type: 1, phone: 13_800_001_111, qq: 10_001, get_date: 1 },
    CS_DH_BG: { state: 3 },
    // A function gets the request and can send parts of it back, here the id.
    CS_CHANGE_BG: ({ id }) => ({ id }),
  })
  ask(
    { t: OZ_NETS.CS_QKVIP_BD, type: 1, tag: '', phone: '13800001111', qq: '10001' },
    { t: OZ_NETS.CS_DH_BG, id: 2 },
    { t: OZ_NETS.CS_CHANGE_BG, id: 2 },
  )
  expect([player.acty_qkvip, player.ex_scene, player.user_scene]).toEqual([
    expect.objectContaining({ phone: '13800001111', qq: '10001' }),
    [2],
    2,
  ])
})

// The requests are counted before and after, since the page may have asked already. The answer
// holds a state and no order number, and exactly one more request has to follow.
test('an order that is paid already asks for what it has brought, though it has no number', () => {
  const asked = page.sent(OZ_NETS.CS_RECHARGE_INFO).length
  page.server.by_hand({ CS_XGB_CZ: { state: 1 } })
  ask({ t: OZ_NETS.CS_XGB_CZ, id: 1, name: '', desc: '', platform: '', openid: 0, libao: '', type: 1 })
  expect(page.sent(OZ_NETS.CS_RECHARGE_INFO).length).toBe(asked + 1)
})

// Three proposals are listed. The first is refused and the other two are accepted, but the server
// answers those two differently, so that only one of them leaves the list.
test('of two proposals one is refused, and the other leaves the list with a word why nothing comes of it', () => {
  const palace = retrv('PalaceProxy')
  // The spy stands in for the real call, so nothing goes out to the chat and the arguments can be
  // compared.
  const tell = vi.spyOn(WebTool, 'web_notice').mockReturnValue()
  const proposal = (a_id: number) => ({ a_id, msg_id: 3, id: 70 + a_id, to_id: 9, to_name: 'a' })
  page.server.by_hand({
    CS_SHIJIAN_NEW: { list: [1, 2, 3].map(proposal), total: 3 },
    // The state depends on the proposal: 1 for the first, 2 for the second and 0 for the third.
    CS_SHIJIAN_LY_DEAL: ({ a_id }) => ({ state: [1, 2, 0][Number(a_id) - 1], from_id: 9, zinv_id: 70 }),
  })
  ask({ t: OZ_NETS.CS_SHIJIAN_NEW, event_type: 3, page: 1, size: 4 })
  const answer = (a_id: number, agree: number) => ask({ t: OZ_NETS.CS_SHIJIAN_LY_DEAL, a_id, agree })
  answer(1, 0)
  expect(page.floats().at(-1)).toBe(Lang.cxg019)
  expect(tell).toHaveBeenCalledWith({ to_id: 9, from_id: 9, type: WEB_NOTICE.zjbjy, jy_type: 1002, zinv_id: 70 })
  // Only texts after this point are compared below, which leaves out the one about the refusal.
  const told = page.floats().length
  answer(2, 1)
  answer(3, 1)
  // The two acceptances together bring a single text. Proposals 1 and 2 are gone, and 3, answered
  // with state 0, stays.
  expect([page.floats().slice(told), palace.sjian_info.map(({ a_id }) => a_id)]).toEqual([[Lang.p0144], [3]])
  // Still the one call from the refusal: accepting tells nobody through the chat.
  expect(tell).toHaveBeenCalledTimes(1)
  // The spy sits on an object that other tests share, so it is taken off again.
  tell.mockRestore()
})

// Both maps lead to place 1004, so the `sell_id` cannot tell them apart. The answer's `del_arr`
// names map 1, and map 2 has to stay.
test('treasure maps are offered by the place to which they lead', () => {
  const maps = retrv('CbtuProxy')
  page.server.by_hand({
    CS_CBT_MAIN: { data: [1, 2].map((id) => ({ id, map_high: 2, address_id: 1004 })) },
    CS_MIBAO_SELL2: ({ type, sell_id, num }) => ({ state: 1, type, sell_id, num, del_arr: [1], j_inc_id: 0 }),
    CS_MIBAO_BUYRC: { data: [{ time: 1, price: 70, num: 1, sell_id: 0, high_map: 2, mid: 0, name: '' }] },
  })
  ask({ t: OZ_NETS.CS_CBT_MAIN })
  ask({ t: OZ_NETS.CS_MIBAO_SELL2, type: 1, sell_id: 1004, map_type: 2, num: 1, price: 126 })
  expect(maps.maps.map(({ id }) => id)).toEqual([2])
})

// The request says `page_id` and the answer `page` and `total`; the proxy has to end up with its
// own two names for them.
test('the page of offers for her alone is told under either name', () => {
  page.server.by_hand({ CS_HS_BUY_DATA: { state: 1, type: 1, data: [], page: 2, total: 3 } })
  ask({ t: OZ_NETS.CS_HS_BUY_DATA, type: 1, page_id: 2 })
  expect(retrv('HeiShiProxy')._buy_page).toEqual({ cur_page: 2, total_page: 3 })
})

// The list of the best brings no clothes, only the profile does. Finding them in the entry shows
// that the profile was asked for too and its looks were taken over.
test('home leads to the best of her server, whose profiles tell how they look', () => {
  const best = { user_id: 901, name: 'a', rank: 1, like_num: 3 }
  page.server.by_hand({
    CS_UNIONJJ_MRT: { state: 3, data: [best], like_num: { num: 0 } },
    CS_PLAYER_INFO: { state: 1, info: { ...best, clothes: [{ cloth_id: 1001 }], level: 9, vip: 1, sid: 1, avatar: 1 } },
  })
  ask({ t: OZ_NETS.CS_UNIONJJ_MRT, enters: true })
  const [first] = retrv('UnionProxy').fame_of(0).entries
  expect([first?.clothes, page.bodies('SCENE_CHANGE').at(-1)]).toEqual([
    [{ cloth_id: 1001 }],
    expect.objectContaining({ sname: 'ActyPHScreen' }),
  ])
})

// The answer does not say which type it is for, so the 2 has to be taken from the request.
test('letters about skins are of the kind that she asked for', () => {
  const shop = retrv('ShopProxy')
  page.server.by_hand({ CS_XZSHOP_INFO: { state: 1, total: 1, data: [{ id: 4, skin: 1, name: 'a' }] } })
  ask({ t: OZ_NETS.CS_XZSHOP_INFO, type: 2 })
  expect([shop.xzshop_info_type, shop.xzshop_info_total]).toEqual([2, 1])
})

// These answers hold nothing but a state. Ids and amounts therefore have to come from the
// requests: 9 cakes less the 2 sold leave 7.
test('what she sells, wears, claims and buys is what she asked for', () => {
  const CAKE = 901
  const player = retrv('GameProxy')
  const data = retrv('DataProxy')
  const { CS_PACK_TYPE_ITEM, CS_DAYTASK_INFO, CS_BUY_INFO } = OZ_NETS
  // The bag, the tasks and the purchases are loaded first. Without the bag, for one, the count of
  // 9 set below would not be kept.
  ask({ t: CS_PACK_TYPE_ITEM }, { t: CS_DAYTASK_INFO, time: '', hour: 12 }, { t: CS_BUY_INFO })
  retrv('PackProxy').set_item_num(CAKE, 9)
  // Noted beforehand, so that the test does not depend on the number with which the page starts.
  const bought = data.tili_d?.buy ?? 0
  page.server.by_hand({
    CS_PACK_SELL_ITEM: { state: 1 },
    CS_CHANGE_TOUXIANG: { state: 1 },
    CS_HBANG_AWARD: { state: 1 },
    CS_DAYTASK_LQ: { state: 3 },
    CS_HYDU_LQ: { state: 3 },
    CS_BUY_TILI: { state: 1 },
  })
  ask(
    { t: OZ_NETS.CS_PACK_SELL_ITEM, item_id: CAKE, num: 2 },
    { t: OZ_NETS.CS_CHANGE_TOUXIANG, avatar_id: 102 },
    { t: OZ_NETS.CS_HBANG_AWARD, id: 3 },
    { t: OZ_NETS.CS_DAYTASK_LQ, id: 5, time: '', hour: 12 },
    { t: OZ_NETS.CS_HYDU_LQ, id: 2 },
    { t: OZ_NETS.CS_BUY_TILI, num: 2 },
  )
  expect([get_item_num(CAKE), Number(player.user_avatar), player.hbang_log.includes(3)]).toEqual([7, 102, true])
  // The id went out as the number 2 and is kept as text. The purchases grow by the 2 that were
  // asked for, not by one for the request.
  expect([player.day_task_info[5]?.lq, player.hydu_lq.includes('2'), data.tili_d?.buy]).toEqual([1, true, bought + 2])
})

// The answers name only some of their fields. The one about blocking names nobody, so the 9 in
// `shield_arr` comes from the request's `to_id`.
test('what an answer leaves out is nothing, and takes nothing else away', () => {
  page.server.by_hand({
    CS_TOUXIANG_INFO: { head_frame: [201, 202], chat_bubble: [302], scene: [1, 2] },
    CS_RECHARGE_INFO: { state: 1, recharge_info: { 6: 1 }, recharge_yueka: 12, is_three_pay: 1 },
    CS_PINGBI: { state: 1 },
    CS_HERO_INFO: { data: [], artifact_info: { 1: { artifact_id: 1, level: 2 } } },
  })
  ask(
    { t: OZ_NETS.CS_TOUXIANG_INFO },
    { t: OZ_NETS.CS_RECHARGE_INFO },
    { t: OZ_NETS.CS_PINGBI, to_id: 9, genre: 1 },
    { t: OZ_NETS.CS_HERO_INFO },
  )
  const { ex_txkuang, ex_qpao, ex_scene, recharge_yueka, shield_arr } = retrv('GameProxy')
  expect([ex_txkuang, ex_qpao, ex_scene, recharge_yueka, shield_arr]).toEqual([[201, 202], [302], [1, 2], 12, [9]])
  // The answer gives two fields of the artifact; the others have to be those of a new one. The
  // level is spread last, so it wins over the default.
  expect(retrv('HeroProxy').artifact_info[1]).toEqual({ ...new_artifact(1), level: 2 })
})
