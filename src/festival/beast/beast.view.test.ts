import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { enter } from '#dev/member/enter'

const events = () => retrv('Acty2Proxy')

test('she strikes the beast, is struck, and chooses a boon once her healer is ready', {
  timeout: 120_000,
}, async () => {
  const game = await enter('act264')
  await game.tap('年兽来袭')
  await game.settle(3500)
  await game.tap('进入战区')
  const { blood } = events().den.beast
  for (let blow = 0; blow < 5; blow++) await game.tap('挑战')
  const { beast, hero, struck, best } = events().den
  expect([beast.blood < blood, struck, best > 0]).toEqual([true, 5, true])
  expect(hero && hero.hero_blood < hero.HP).toBe(true)
  await game.tap('挑战')
  expect(game.page.floats().at(-1)).toBe(Lang.dns20[6])
  await game.tap('择福', 'ActySelectZY.pick_b')
  expect(Object.values(events().den.boons)).toEqual([20])
  await game.reload()
  await game.tap('年兽来袭')
  expect([events().den.struck, events().den.hero?.hero_blood, events().den.energy]).toEqual([5, hero?.hero_blood, 0])
})
