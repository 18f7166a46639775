/*
 * Plays the funds as a player would, by taps alone, and compares what is owned before and after
 * each claim. The proxies are read for the payments and claims, so that a reload can be checked
 * against them.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'

const NOTES = 901

test('she claims a free award, buys the tier, claims all, and finds it so again', async () => {
  const game = await enter('old1')
  const gold = () => get_item_num(0, itemtype.YBAO)
  await game.tap('更多', '活动', '长期', '长线基金')
  const notes = get_item_num(NOTES)
  await game.tap('领取', 'AlertView > 只领这份', 'PRewardAlert.ok_b')
  expect(get_item_num(NOTES) - notes).toBe(10)
  await game.tap('buy_b', 'ActyJijinBuyAlert.buy_b', 'AlertView > 确定')
  await game.settle(5000)
  expect(game.text('ActyJijinScreen')).toContain('已购买')
  const before = gold()
  await game.tap('领取', 'AlertView > 一键领取')
  // Eight awards of 380 come with one claim, 3040 in all, measured against the count taken after
  // the purchase.
  expect(gold() - before).toBe(8 * 380)
  const state = () => [retrv('Acty2Proxy').jijin_pay.ACTFUND, retrv('Acty2Proxy').jijin_lq.ACTFUND]
  // Cloned, since a proxy may change its objects in place and the comparison would then be of a
  // thing with itself.
  const kept = structuredClone(state())
  await game.reload()
  await game.tap('更多', '活动', '长期', '长线基金')
  expect(state()).toEqual(kept)
  await game.tap('buy_b')
  expect(game.page.floats().at(-1)).toBe('您已购买一级等级基金')
})

test('the fund of the patrol pays for the rounds to which she has come', async () => {
  const game = await enter('old1')
  await game.tap('更多', '活动', '长期', '长线基金', '巡边基金', '领取', 'AlertView > 只领这份')
  expect(game.shown.at(-1)).toBe('PRewardAlert')
})
