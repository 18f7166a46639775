/*
 * Plays the gift path as different members: claiming the free gifts in turn, tapping a path that
 * is over, and waiting for one to begin. The checks look at the proxy's data as well as at the
 * texts on the screen.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { enter } from '#dev/member/enter'

test('a free gift opens the next one, and a paid one waits for money', async () => {
  const game = await enter('act19031')
  await game.open('ActyTGCFScreen')
  // Each claim makes the next free gift ready, so the same two taps work three times. The fourth
  // gift costs 30.
  for (let gift = 0; gift < 3; gift++) await game.tap('领取', 'PRewardAlert.ok_b')
  expect(retrv('Acty2Proxy').tgcf_lq_arr).toEqual([4201, 4202, 4203])
  expect(game.text('ActyTGCFScreen')).toContain('0/30元')
  await game.reload()
  expect(retrv('Acty2Proxy').tgcf_lq_arr).toEqual([4201, 4202, 4203])
})

test('the row of a path that is over shows what there was, and gives nothing', async () => {
  const game = await enter('act19031_over')
  await game.tap('更多', '活动', '限时', '步步有礼', '领取')
  expect([game.text('ActyTGCFScreen').includes('出门礼'), game.page.floats().at(-1)]).toEqual([true, '活动已结束'])
  await game.tap('back_b')
  expect(game.shown).toEqual(['ActyScreen'])
})

test('a path that begins before her eyes lights its dot only then', async () => {
  const game = await enter('act19031_soon')
  // The array lets some() turn a missing run into a plain false.
  const lit = () => [retrv('Acty2Proxy').get_acty(19_031)].some((run) => run && retrv('Acty2Proxy').is_lit(run))
  await game.open('ActyTGCFScreen')
  expect(lit()).toBe(false)
  // No tap or reload comes between the two checks, so the passing of time alone has to light the
  // dot.
  await game.rest(3_610_000, 60_000)
  expect(lit()).toBe(true)
})
