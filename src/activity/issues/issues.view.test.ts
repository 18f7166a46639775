/*
 * Walks from the running issue to an earlier one, buys there, and goes back step by step. It
 * proves that the page remembers the issue it was turned to.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { bag } from '#dev/server/handlers/bag'

const TOKEN = 92_001

test('an earlier issue is looked at and its things exchanged; the way back leads to that issue, then to the list', async () => {
  const game = await enter('act168_day5', { prepare: ({ player }) => Object.assign(bag(player), { [TOKEN]: 140 }) })
  await game.tap('lb_list > 国士云集', '听沙国士', '历期国士', '朝晖国士')
  expect(game.text('ActyGSYJScreen')).toContain('萧折枝')
  await game.tap('国士兑换', 'ActyGSYJDHRender > 100', 'BuyAlertView > 购买', 'PRewardAlert.ok_b')
  // A ware for 100 leaves 40 of the 140 tokens, and is counted under issue 1 as ware 1, bought
  // once.
  expect([get_item_num(TOKEN), retrv('Acty2Proxy').gsyj_shop_info[1]]).toEqual([40, { 1: 1 }])
  await game.tap('back_ui')
  expect(game.text('ActyGSYJScreen')).toContain('萧折枝')
  await game.tap('back_b')
  expect(game.shown).toContain('ActyGSYJAlert')
})
