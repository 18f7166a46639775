/*
 * Tests the discount shop from both sides. Some purchases are sent directly, past the checks of
 * the screen, to see what the server accepts and counts; others are tapped on the screen, to see
 * which question she gets when something is lacking.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { enter } from '#dev/member/enter'
import { purse } from '#dev/server/handlers/purse'

test('what she spends counts towards the awards, and tomorrow’s goods are not sold today', async () => {
  const game = await enter('act50_day5')
  const shop = () => retrv('ActyProxy')
  expect([shop().shop11_cur_day, shop().shop11_pay[1]]).toEqual([5, 0])
  // The request goes out without the screen, so its locks do not stand in the way of goods from a
  // later day.
  const buy = async (id: number) => {
    fronts.cs_data({ t: OZ_NETS.CS_SHOP11_BUY, dayNum: 5, type: 1, id })
    await game.rest()
  }
  await buy(1)
  const spent = shop().shop11_pay[1]
  expect([spent > 0, shop().shop11_sale[1]]).toEqual([true, 1])
  // Thing 100 is not among today's goods, so the total spent must stay as it was after the first
  // purchase.
  await buy(100)
  expect(shop().shop11_pay[1]).toBe(spent)
  await game.reload()
  // The day and the total have to come back the same after a reload.
  expect([shop().shop11_cur_day, shop().shop11_pay[1]]).toEqual([5, spent])
})

test('below the VIP level of a thing, and with too little money, she is asked whether to recharge', async () => {
  const game = await enter('act50_day5')
  // The level and the money are changed in the client's proxies, from which the screen takes its
  // decisions.
  Object.assign(retrv('GameProxy'), { user_vip: 5 })
  for (const money of [itemtype.YBAO, itemtype.ZIJIN]) retrv('DataProxy').set_currency(money, 0)
  await game.open('ActyShop2018Screen')
  // Reads the question before closing the alert, so that the next tap starts from the bare shop.
  const asked = async (place: number) => {
    await game.tap(`shop.list.${place}.buy_b`)
    const question = game.text('AlertView')
    await game.tap('AlertView.exit_b')
    return question
  }
  // The ware at place 5 asks for a higher VIP level than 5. Its lock is met before the lack of
  // money, so the question differs from that at place 0.
  expect(await asked(5)).toContain(Lang.hd107)
  expect(await asked(0)).toContain(Lang.gold_short)
  await game.tap('紫金')
  expect(await asked(0)).toContain(Lang.hs0003)
})

test('a purchase for which the server finds too little money names that money', async () => {
  const game = await enter('act50_day5')
  // Here the purse on the server is emptied, not the client's, so the refusal has to come from the
  // handler.
  for (const money of [itemtype.YBAO, itemtype.ZIJIN]) purse(game.visit.player)[money] = 0
  const { CS_SHOP11_BUY: t } = OZ_NETS
  for (const type of [1, 2]) {
    const id = ApiTool.getAPINode('SHOP11', { day: 1, currency: type })?.id ?? 0
    fronts.cs_data({ t, dayNum: 5, type, id })
    await game.rest()
  }
  // One message for each currency, in the order in which the requests were sent.
  expect(game.page.floats()).toEqual([Lang.p0008, Lang.hs0008])
})
