import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { enter } from '#dev/member/enter'
import { give, item } from '#dev/server/give'

const union = () => retrv('UnionProxy')
const power = (): number => retrv('HeroProxy').get_fightPower({ team_id: 1 })

test('what a member donates makes her stronger, and leaving takes it away again', async () => {
  const game = await enter('m1', { prepare: (visit) => void give(visit, item(OZ_ITEM.tzb, 300)) })
  await game.tap('家族')
  expect(game.shown).toContain('UnionMainScreen')
  await game.tap('donate_b', '英雄加成 > 捐献')
  const before = power()
  await game.tap('天竹编 300 > 捐献')
  expect(power()).toBeGreaterThan(before)
  await game.reload()
  expect([power() > before, union().has_juanxian, union().user_jiazubi]).toEqual([true, 1, 15_000])

  await game.tap('家族', 'rank_b', '退出家族', '确定')
  expect([game.shown, union().union_id]).toEqual([['MainScreen'], 0])
  expect(power()).toBeLessThan(before)
  await game.tap('家族')
  expect(game.shown).toContain('UnionFengMianAlert')
})
