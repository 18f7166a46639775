/*
 * Follows one member through the lamps: a story that is closed early, told again and finished, a
 * task claimed, and a reload after which the claim and the told story still hold.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'

test('a lamp tells its story once; its task gives its award, and counts for the boxes after a reload', async () => {
  const game = await enter('act4001')
  await game.tap('更多', '活动', '限时', '七夜灯', '第四夜')
  // The fourth evening must not begin a story.
  expect(game.shown).not.toContain('AVGView')
  await game.tap('第一夜')
  // She has not heard it to its end.
  fronts.close_pop('AVGView')
  await game.settle()
  // Closing the story early has left no mark, so the same lamp must tell it again.
  await game.tap('第一夜')
  expect(game.shown).toContain('AVGView')
  await game.tap('AVGView.ok_b')
  expect(game.shown).toContain('JCFYView')
  // Only the difference is checked further down, so it does not matter how much she owned before.
  const before = get_item_num(0, itemtype.YINBI)
  await game.tap('领取', 'PRewardAlert.ok_b')
  expect(get_item_num(0, itemtype.YINBI) - before).toBe(10_000)
  const { huyao_lq, huyao_jindu, jindu } = retrv('ActyProxy')
  // The claim leaves the task's id, 101, among the claimed ones and brings the points for the
  // boxes to 2.
  expect([huyao_lq, huyao_jindu]).toEqual([[101], 2])
  // Of a kind that the server does not count nothing could be claimed, and the last box never.
  expect(ApiTool.getAPI('ACTHUYAO').filter(({ id }) => !(id in jindu))).toEqual([])
  await game.reload()
  await game.tap('更多', '活动', '限时', '七夜灯', '第一夜')
  // The story was heard to its end before the reload, so the lamp now leads straight to the tasks.
  expect(game.shown).not.toContain('AVGView')
  expect([retrv('ActyProxy').huyao_lq, game.shown.includes('JCFYView')]).toEqual([[101], true])
})
