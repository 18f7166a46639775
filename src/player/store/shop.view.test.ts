/*
 * Drives ShopAlert, its shelf and the auto-buy list by taps and checks what ShopProxy holds, what
 * was sent and what can be read on screen. The starting point is set through prepare, canned
 * answers or set_table before the taps that depend on it. Tables are shared by the page, so a test
 * that replaces one puts it back in onTestFinished.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { ios_limit } from '#core/names/channels'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { shop_type } from '#core/names/player'
import { ApiTool } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { Tools } from '#core/tools/Tools'
import { state_changed } from '#core/views/changed'
import { enter } from '#dev/member/enter'
import { purse } from '#dev/server/handlers/purse'
import { rows } from '#dev/server/rows'
import { auto_buys } from '#dev/server/shops'
import type { Group } from '#engine/display/Group'
import { read_auto_buy } from '../state/auto_buy'

const shop = () => retrv('ShopProxy')

test('marked goods are bought after a refresh, once, and stay sold after a reload', async () => {
  // Every row is marked, so whichever six offers the refresh brings, all of them have to be
  // bought.
  const items = rows('SHOP').map(({ id }) => id)
  const game = await enter('m1', {
    prepare: ({ player }) => Object.assign(auto_buys(player), { 1: { open: true, items } }),
  })
  await game.tap('更多', '商店')
  expect(game.sees('¥328')).toBe(true)
  await game.tap('百货', 'fresh_b')
  await game.pass(200)
  await game.settle()
  // This answers the one question of offer_marked, after which a purchase is sent for each ware
  // that it named.
  await game.tap('AlertView.ok_b')
  // Taken before the reload, so that the proxy's new values can be compared with the old ones.
  const { temai, tmcishu } = shop()
  await game.reload()
  await game.open('ShopAlert', { tab: shop_type.prop })
  expect([tmcishu, shop().tmcishu, shop().temai, shop().fresh_num]).toEqual([[1, 1, 1, 1, 1, 1], tmcishu, temai, 1])
})

test('a finger that taps on after the free refresh does not pay for the next one', async () => {
  const game = await enter('m1')
  await game.open('ShopAlert', { tab: shop_type.prop })
  await game.touch('fresh_b')
  await game.pass(300)
  // Comes 300 ms after the first touch and must not count. Once things have settled, the tap below
  // does.
  await game.touch('fresh_b')
  await game.settle()
  expect(shop().fresh_num).toBe(1)
  await game.tap('fresh_b')
  expect(shop().fresh_num).toBe(2)
})

test('who pays for one refresh after the other gets each, also where a ware was sold out', async () => {
  const game = await enter('m1')
  await game.open('ShopAlert', { tab: shop_type.prop })
  await game.tap('fresh_b')
  // Marks all offers as sold out in the proxy alone; state_changed then makes the views follow.
  // The server knows nothing of it.
  Object.assign(shop(), { tmcishu: shop().tmcishu.map(() => 1) })
  state_changed()
  await game.touch('fresh_b', true)
  // After a paid refresh 320 ms are enough for the next touch to count, whereas the test above
  // ignores one 300 ms after the free refresh. One free and two paid ones make 3.
  await game.pass(320)
  await game.touch('fresh_b')
  await game.settle()
  expect(shop().fresh_num).toBe(3)
})

test('nobody is told that a refresh is free before the server has said so', async () => {
  // Neither answer carries any stock, so the cost of a refresh stays untold. The foot must not
  // read that as a cost of 0.
  const game = await enter('m1', { answers: { CS_SHOP_INFO: { state: 1, clo_arr: {} }, CS_JJC_SHOP: {} } })
  for (const tab of [shop_type.prop, shop_type.jji]) {
    await game.open('ShopAlert', { tab })
    expect(game.text()).toContain('货架还空着')
    expect(game.text()).not.toContain('免费')
  }
})

test('each closing of the auto-buy list stores it', async () => {
  const game = await enter('m1')
  await game.open('ShopAlert', { tab: shop_type.prop })
  await game.tap('auto_b', '晨读小抄 > 武备讲义', 'AutoBuyAlert.close_b')
  // The second closing turns the switch off without touching the marks, so the stored record has
  // to hold the results of both: open false and items with 2.
  await game.tap('auto_b', '关闭', 'AutoBuyAlert.close_b')
  await game.reload()
  expect(shop().auto_buy).toEqual({ open: false, items: [2] })
})

test('only the server says whether she can pay a refresh; who cannot is led to the gold tab', async () => {
  const game = await enter('m1', { prepare: ({ player }) => Object.assign(purse(player), { 2: 9 }) })
  await game.open('ShopAlert', { tab: shop_type.prop })
  // The first tap uses the free refresh, the second cannot be paid with 9, and ok_b accepts being
  // led to the gold tab.
  await game.tap('fresh_b', 'fresh_b', 'AlertView.ok_b')
  expect([shop().fresh_num, game.sees('¥328')]).toEqual([1, true])
  // Two requests for one refresh that succeeded: the second was sent as well, and the server
  // turned it down.
  expect(game.page.sent(OZ_NETS.CS_SHOP_FRESH)).toHaveLength(2)
})

test("another feature's shop appears with its keeper, and marks its own list", async () => {
  const game = await enter('m1')
  // The keeper below hands out this same object each time, so a mark set through the notice can be
  // read from it directly.
  const record = read_auto_buy()
  shop().keepers.set(3, {
    stock: () => ({ offers: [7], bought: [0], refresh_cost: { type: 2, id: 0, num: 20 } }),
    auto_buy: () => record,
    buy: (id) => ({ t: OZ_NETS.CS_SHOP_BUY, id, num: 1 }),
    refresh: { t: OZ_NETS.CS_SHOP_FRESH },
  })
  await game.open('ShopAlert', { tab: shop_type.jji })
  expect([game.sees(Tools.get_item_name(4, 41128)), game.sees('竞技')]).toEqual([true, true])
  // The same notice is sent twice: the first marks row 1 and the second takes the mark away. The
  // general shop's list stays empty both times.
  for (const marked of [[1], []]) {
    Tools.notice(OZ_NOTICE.AUTO_BUY, { type: 3, api: rows('JJCSHOP')[0] })
    expect([record.items, shop().auto_buy.items]).toEqual([marked, []])
  }
})

test('goods cost the coin that their row names, on the shelf and in a pack', async () => {
  const game = await enter('m1')
  const goods = ApiTool.getAPI('SHOP')
  // Puts back the table as it was before the first of the replacements in the loop.
  onTestFinished(() => set_table('SHOP', goods))
  // The keys are values of p_type, and each names the item that serves as the coin.
  const coins = { 4: OZ_ITEM.wxun, 6: OZ_ITEM.yqd, 7: OZ_ITEM.std, 8: OZ_ITEM.fhb }
  for (const [p_type, coin] of Object.entries(coins)) {
    // Whatever kind it is, but for 1, it is always there.
    const row = { kind: Number(p_type), type: 4, num: 1, price: 1e9, p_type: Number(p_type) }
    // Item 901 is bought through a question in AlertView and 971 through BuyZhiGouAlert, so both
    // ways of showing the coin are checked for each p_type.
    set_table('SHOP', [
      { ...row, id: 1, item_id: 901 },
      { ...row, id: 2, item_id: 971, price: 0 },
    ])
    await game.open('ShopAlert', { tab: shop_type.prop, type: 1 })
    await game.tap(`${Tools.get_item_name(4, 901)} > buy_b`)
    expect(game.text('AlertView')).toContain(Tools.get_item_name(4, coin))
    await game.tap('AlertView > 取消')
    await game.tap(`${Tools.get_item_name(4, 971)} > buy_b`)
    // Relies on how the button is built: the coin's picture is the first child of its last child.
    const [picture] = game.part<Group>('BuyZhiGouAlert.buy_b').children.at(-1)?.children ?? []
    expect(picture).toMatchObject({ source: Tools.get_item_res(4, coin) })
    await game.tap('BuyZhiGouAlert.close_b', 'ShopAlert.close_b')
  }
})

test.each([
  ['随机装备箱', '随机获得其中一项', '元宝×120'],
  ['军粮大礼包', '获得以下全部奖励', '元宝×170'],
])('before she buys %s she reads what it gives, and then its price', async (name, promise, price) => {
  const game = await enter('old1')
  await game.open('ShopAlert', { tab: shop_type.prop, type: 1 })
  await game.tap(`${name} > buy_b`)
  expect(game.text('BuyZhiGouAlert')).toContain(promise)
  // The price is looked for only after this tap, in the question that follows the list of
  // contents.
  await game.tap('BuyZhiGouAlert.buy_b')
  expect(game.text('AlertView')).toContain(`${price}，购买${name}`)
})

test('a pack to choose from says so, even if its rows have weights', async () => {
  const game = await enter('old1')
  await game.open('ShopAlert', { tab: shop_type.prop, type: 1 })
  const things = ApiTool.getAPI('ITEMAWARDS')
  onTestFinished(() => set_table('ITEMAWARDS', things))
  // Each row gets a weight of 1, as rows for a random draw might have. The text still has to say
  // that she chooses.
  const weighted = things.map((row) => ({ ...row, seed: 1 }))
  set_table('ITEMAWARDS', weighted)
  await game.tap('英雄自选匣 > buy_b')
  expect(game.text('BuyZhiGouAlert')).toContain('自选其中一项')
})

test('a piece of clothing is sold once', async () => {
  const game = await enter('m1')
  await game.open('ShopAlert', { tab: shop_type.prop, type: 1 })
  await game.tap('半边玉佩 > buy_b', 'BuyAlertView.ok_b')
  // Sent past the shelf, which might not let her ask again, so that the refusal has to come from
  // the server. The price is taken once: 12,860 less 380 is 12,480.
  Tools.cs_data({ t: OZ_NETS.CS_SHOP_BUY, id: 44, num: 1 })
  await game.settle()
  expect([shop().clo_arr[3003], Number(retrv('DataProxy').ud_dia)]).toEqual([1, 12_860 - 380])
  expect(game.page.floats()).toContain('商品已售罄')
})

test('what the channel may not sell has no tab', async () => {
  const game = await enter('m1')
  const pay_limit = vi.spyOn(Tools, 'pay_limit')
  for (const [limit, tabs] of [
    [ios_limit.no_limit, '元宝 紫金 百货 家族 竞技'],
    [ios_limit.no_zjb, '元宝 百货 家族 竞技'],
    [ios_limit.no_pay2, '百货 家族 竞技'],
  ] as const) {
    // The window works out its tabs when it is created, so the limit is set before each opening
    // and the window closed after each round.
    pay_limit.mockReturnValue(limit)
    // Asks for zijin even where it has no tab, so the fall back to the first tab is exercised too.
    await game.open('ShopAlert', shop_type.zjb)
    expect(game.text('ShopAlert.tab_ui')).toBe(tabs)
    await game.tap('ShopAlert.close_b')
  }
  pay_limit.mockRestore()
})
