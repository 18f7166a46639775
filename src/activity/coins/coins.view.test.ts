/*
 * Follows coins from purchase to spending to the records and the ranking, then reloads to see that
 * the balance and the purchase count last.
 */
import { expect, test } from 'vitest'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { bag } from '#dev/server/handlers/bag'

const COIN = 4038
const ROAD = ['更多', '活动', '推荐', '流萤市集']

test('she buys coins, spends them, and finds her record and her place in the ranking', async () => {
  // Her coins are taken away first, so that the sums below start from zero.
  const game = await enter('act127', { prepare: (visit) => void delete bag(visit.player)[COIN] })
  await game.tap(...ROAD, '购买流萤币', '¥30', 'AlertView > 确定', 'PRewardAlert.ok_b', 'ActyMHLShopAlert.close_b')
  // The pack for 30 brings 300 coins at ten for each unit, and 15 as a gift.
  expect(get_item_num(COIN)).toBe(315)
  await game.tap('流萤兑换', 'ActyMHLDHScreen > 英雄', 'ActyMHLDHRender > 300')
  await game.tap('BuyAlertView > 购买', 'PRewardAlert.ok_b', '兑换记录')
  // 315 less the 300 just spent.
  expect([get_item_num(COIN), game.text()]).toEqual([15, expect.stringContaining('花去300流萤币')])
  await game.tap('ActyMHLJLAlert.close_b', 'ActyMHLDHScreen.back_ui', '排行')
  expect(game.text('ActyMHLRankAlert.own')).toContain('300')
  await game.reload()
  await game.tap(...ROAD, '流萤兑换', 'ActyMHLDHScreen > 英雄')
  expect([get_item_num(COIN), game.text()]).toEqual([15, expect.stringContaining('9/10')])
})
