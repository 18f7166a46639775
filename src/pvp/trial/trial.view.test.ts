/*
 * Plays the trial against the dev server: fights are claimed, one is fought, one is swept, and
 * midnight closes the screen, at once or after a running battle. The times are in UTC while the
 * game's day ends at 16:00 UTC, so 4:00 is noon and 15:59 is a minute before midnight.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { enter } from '#dev/member/enter'
import { fight } from '#dev/member/fight'
import { in_palaces } from '#dev/member/palaces'

const NOON = Date.UTC(2026, 2, 4, 4)
/** Two tiers of points: 400, then 460 more. */
const POINTS = 900

/**
 * In this order: fights she can use, fights she can still claim, and fights she has used.
 */
const trial = () => {
  const { kfjjc_pve_supNum, kfjjc_pve_can_lq_num, kfjjc_pve_has_pve_num } = retrv('JingJiProxy')
  return [kfjjc_pve_supNum, kfjjc_pve_can_lq_num, kfjjc_pve_has_pve_num]
}

test('her points bring fights against the boss, and the best of them is repeated', async () => {
  const game = await enter('old1', { epoch: NOON, prepare: in_palaces([12, 3, 0], POINTS) })
  await game.tap('京城', '竞技场', 'JJCEnter > 跨服竞技场', '跨服试炼')
  // 900 points have passed the tiers at 400 and 860, so two fights wait to be claimed.
  expect(trial()).toEqual([0, 2, 0])
  await game.tap('JJCKuaFuSLScreen.fight_b')
  // The tap has claimed both fights and used neither; only the battle takes one.
  expect(trial()).toEqual([2, 0, 0])
  await fight(game, 'ActyJMWJQueenAlert > 挑战')
  const best = retrv('JingJiProxy').kfjjc_pve_total_num
  expect([best > 0, ...trial()]).toEqual([true, 1, 0, 1])
  await game.tap('一键挑战', Lang.kfjjc507[2], 'JJCKuaFuSLYJ2Alert', 'JJCKuaFuSLYJ2Alert.ok_b')
  // The sweep uses the last fight and leaves her best damage as it was.
  expect([retrv('JingJiProxy').kfjjc_pve_total_num, ...trial()]).toEqual([best, 0, 0, 2])
  await game.tap('JJCKuaFuSLScreen.fight_b')
  expect(game.page.floats().at(-1)).toBe(Lang.kfjjc513)
})

test('at midnight the trial closes, whatever she is doing there', async () => {
  const game = await enter('old1', { epoch: Date.UTC(2026, 2, 4, 15, 59), prepare: in_palaces([12, 3, 0], POINTS) })
  await game.open('JJCKuaFuSLScreen')
  await game.settle(60_000)
  expect([game.shown[0], game.page.floats().at(-1)]).toEqual(['JJCKuaFuScreen', Lang.kfjjc510])
})

test('a battle that was begun before midnight is fought to its end, and the trial closes behind it', async () => {
  const game = await enter('old1', { epoch: Date.UTC(2026, 2, 4, 15, 59), prepare: in_palaces([12, 3, 0], POINTS) })
  await game.open('JJCKuaFuSLScreen')
  await game.tap('JJCKuaFuSLScreen.fight_b', 'ActyJMWJQueenAlert > 挑战')
  // The clock passes midnight while the battle is open, and only then is the battle forced to its
  // end.
  await game.pass(65_000)
  fronts.fresh_view('force_end', 'FightView')
  await game.settle()
  // The damage still counts, and the result stays on top until she closes it; the trial gives way
  // after that.
  expect([game.shown.at(-1), retrv('JingJiProxy').kfjjc_pve_total_num > 0]).toEqual(['FightResult2View', true])
  await game.tap('FightResult2View.ok_b')
  await game.settle(5000)
  expect([game.shown, game.page.floats().at(-1)]).toEqual([['JJCKuaFuScreen'], Lang.kfjjc510])
})
