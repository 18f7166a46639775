import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { fight } from '#dev/member/fight'
import type { Visit } from '#dev/server/define'
import { give, item } from '#dev/server/give'

const TICKET = 90_100
const prepare = (visit: Visit) => {
  give(visit, item(TICKET, 3))
}
const skip_story = ['AVGView > 跳过', 'PRewardAlert.ok_b']

test('she fights the boss of the hour, which takes a ticket and brings points and a place', {
  timeout: 120_000,
}, async () => {
  const game = await enter('act89_h12', { prepare })
  await game.tap('更多', '活动', '限时', '潮来有信', ...skip_story, '首领')
  expect(game.shown).toEqual(['Acty89FubenScreen'])
  await game.tap('挑战')
  await fight(game, 'ActyJMWJQueenAlert > 挑战')
  const { point } = retrv('Acty75Proxy').acty_of(89)
  expect([get_item_num(TICKET), retrv('Acty75Proxy').dungeons.get(89)?.num, point > 0]).toEqual([2, 1, true])
  await game.reload()
  await game.tap('更多', '活动', '限时', '潮来有信', '首领')
  expect(game.text()).toContain('剩余次数：2')
  await game.tap('排行', '首领')
  expect(game.text('Acty82RankAlert')).not.toContain('未上榜')
})
