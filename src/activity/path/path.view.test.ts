import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { enter } from '#dev/member/enter'

test('a free gift opens the next one, and a paid one waits for money', async () => {
  const game = await enter('act19031')
  await game.open('ActyTGCFScreen')
  for (let gift = 0; gift < 3; gift++) await game.tap('领取', 'PRewardAlert.ok_b')
  expect(retrv('Acty2Proxy').tgcf_lq_arr).toEqual([4201, 4202, 4203])
  expect(game.text('ActyTGCFScreen')).toContain('0/30元')
  await game.reload()
  expect(retrv('Acty2Proxy').tgcf_lq_arr).toEqual([4201, 4202, 4203])
})
