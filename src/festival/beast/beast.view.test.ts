import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { enter } from '#dev/member/enter'

const standing = () => retrv('Acty2Proxy').beast

test('she strikes the beast, is struck, and chooses a boon once her healer is ready', {
  timeout: 120_000,
}, async () => {
  const game = await enter('act264')
  await game.tap('年兽来袭')
  await game.settle(3500)
  await game.tap('进入战区')
  const { life } = standing().beast
  for (let blow = 0; blow < 5; blow++) await game.tap('挑战')
  const { beast, striker, struck, best, points } = standing()
  expect([beast.life < life, struck, best > 0, points > 0]).toEqual([true, 5, true, true])
  expect(striker && striker.hp < striker.max).toBe(true)
  await game.tap('挑战')
  expect(game.page.floats().at(-1)).toBe(Lang.dns20[6])
  await game.tap('择福', 'ActySelectZY.pick_b')
  expect(Object.values(standing().boons)).toEqual([20])
  await game.reload()
  await game.tap('年兽来袭')
  expect([standing().struck, standing().striker?.hp, standing().energy]).toEqual([5, striker?.hp, 0])
})
