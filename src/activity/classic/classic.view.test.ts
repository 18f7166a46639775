/*
 * Pays once, claims the first box and reloads, to see that both the sum and the claim last.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { fronts } from '#core/tools/fronts'
import { enter } from '#dev/member/enter'

test('a payment fills the ladder for everything ever paid, and each box is had once', async () => {
  const game = await enter('m1')
  const paid = () => retrv('ActyProxy').yongjiu_pay
  const before = paid()
  fronts.notice(OZ_NOTICE.CHECK_RECHARGE, 2)
  await game.rest()
  await game.tap('AlertView > 确定', 'PRewardAlert.ok_b')
  // The payment counts as 6, which is just what the box tapped below asks for.
  expect(paid()).toBe(before + 6)
  await game.open('ActyLadderAlert', { act_id: 997 })
  await game.tap('累计充值6元 > 领取', 'PRewardAlert.ok_b')
  await game.reload()
  // The claimed list must hold step 1 once.
  expect([paid(), retrv('ActyProxy').yongjiu_lq]).toEqual([before + 6, [1]])
})
