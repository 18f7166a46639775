/*
 * Exchanges tokens for a thing after ten draws, and tries the same without enough tokens.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { enter } from '#dev/member/enter'

/**
 * Copies ws_duihuan, so that a later change to it can't alter a result already taken.
 */
const counts = () => {
  const { wsb_num, ws_duihuan } = retrv('ActyProxy')
  return [wsb_num, { ...ws_duihuan }]
}

test('her draws bring tokens, and those a thing; all of it is there again after a reload', async () => {
  const game = await enter('act25')
  await game.tap('更多', '活动', '限时', '无双榜', '十次', 'XXiuResAlert.exit_b', 'swap_b', '13枚')
  await game.tap('more_b', 'ActyWSDHAlert.ok_b', 'PRewardAlert.ok_b')
  // Two things at 13 tokens cost 26, which leaves 74 of 100.
  expect(counts()).toEqual([74, { 7: 2 }])
  await game.reload()
  expect(counts()).toEqual([74, { 7: 2 }])
})

test('who lacks tokens for a thing is told so', async () => {
  const game = await enter('act25')
  // The window offers a count of 1 even without tokens, so ok_b can be tapped and the refusal
  // appears.
  await game.tap('更多', '活动', '限时', '无双榜', 'swap_b', '13枚', 'ActyWSDHAlert.ok_b')
  expect(game.page.floats().at(-1)).toBe(Lang.p0147)
})
