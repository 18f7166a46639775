/*
 * Plays the tower as a player would, by tapping captions, and checks what the proxies hold and
 * what is on screen. The first test covers draws, box, shop and awards and compares the state
 * before and after a reload. The second lets the event run out while she watches, and the third
 * enters through the poster.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { give } from '#dev/server/give'
import { bag } from '#dev/server/handlers/bag'
import { book_payment } from '#dev/server/ledger'

const DRAW_COIN = 9596
const SHOP_COIN = 4020
const ROAD = ['更多', '活动', '限时', '筑星大典']

/**
 * Taken twice, before and after the reload. shop_info is copied, so that a later change to the
 * object in the proxy cannot alter the first record.
 */
const kept = () => {
  const { zxp_baodi, shop_info, my_num, zhenxin_lq_num } = retrv('Acty2Proxy')
  return [zxp_baodi, { ...shop_info }, my_num, zhenxin_lq_num, get_item_num(DRAW_COIN), get_item_num(SHOP_COIN)]
}

test('she draws, empties the box, buys in the shop and claims for her points; all of it is there again', async () => {
  const game = await enter('act54', {
    prepare(visit) {
      // The bag gets known numbers: no shop coins, and 12 draw coins, of which ten draws leave the
      // 2 expected below.
      delete bag(visit.player)[SHOP_COIN]
      bag(visit.player)[DRAW_COIN] = 12
      book_payment(visit, 30)
    },
  })
  await game.tap(...ROAD, '抽取', '晏分晓·危摘星', '十次', 'XXiuResAlert.exit_b')
  expect(get_item_num(DRAW_COIN)).toBe(2)
  // The box comes before the purchase, because the bag began without shop coins.
  await game.tap('商店', '领取', 'PRewardAlert.ok_b', 'BuildShopUI > 道具', 'ActyZhenXingShopRender > 60')
  await game.tap('BuyAlertView > 购买', 'PRewardAlert.ok_b')
  await game.tap('排行')
  expect(game.text('BuildRanksUI.own')).toContain('400')
  await game.tap('积分奖励', '领取', 'PRewardAlert.ok_b')
  const before = kept()
  // In the order of `kept`. She drew from the second pool, so its count depends on what the draws
  // brought and may be any number, while the pools beside it still stand at 200.
  expect(before).toEqual([[200, expect.any(Number), 200], { 1008: 1 }, 400, 0, 2, 240])
  expect(retrv('ActyProxy').myLog).toEqual([1001])
  await game.reload()
  await game.tap(...ROAD)
  expect([kept(), retrv('ActyProxy').myLog]).toEqual([before, [1001]])
})

test('when it ends before her eyes only the ranking and the heroes are left', async () => {
  const game = await enter('act54_ending', { prepare: (visit) => give(visit, item(DRAW_COIN, 5)) })
  await game.tap(...ROAD, '抽取')
  // Lets the end come while the draws are open. No tap follows, so the list of the ranking can be
  // there only if the screen turned by itself.
  await game.rest(100_000, 1000)
  expect(game.sees('BuildRanksUI.list')).toBe(true)
  // This tab is refused after the end, and the floating text is the proof of it.
  await game.tap('商店')
  expect(game.page.floats().at(-1)).toBe('活动已结束')
  expect(retrv('DataProxy').get_tishi('acty_xianshi_54')).toBeFalsy()
})

test('its poster greets her at home and leads there', async () => {
  const game = await enter('act54', { greeted: true })
  // Other windows may greet her first. They are closed one by one, and settling in between lets
  // the next one appear.
  while (!game.shown.includes('Acty198DLAlert')) {
    fronts.close_pop()
    await game.settle()
  }
  await game.tap('前往')
  // The whole list is compared, so the poster must be gone as well.
  expect(game.shown).toEqual(['ActyZhenXingScreen'])
})
