import { expect, test } from 'vitest'
import { enter } from '#dev/member/enter'

/** More than an event that is ending has left. */
const REST = 95_000

test.each([
  ['七夕宝阵', 'act240_ending', '洗牌'],
  ['灵妖池', 'act87_ending', '十次'],
  ['无双榜', 'act25_ending', '十次'],
  ['碎银翻牌', 'act27_ending', 'draw_b'],
])('%s ends while she looks at it: its time and its button say so, and nothing is taken', async (name, who, button) => {
  const game = await enter(who)
  await game.tap('更多', '活动', '限时', name)
  await game.pass(REST)
  expect(game.text()).toContain('活动已结束')
  const before = game.server.world.players.map((player) => JSON.stringify(player))
  await game.tap(button)
  expect(game.page.floats().at(-1)).toMatch(/活动(已结束|未开启)/)
  expect(game.server.world.players.map((player) => JSON.stringify(player))).toEqual(before)
})
