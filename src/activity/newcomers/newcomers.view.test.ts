/*
 * Checks that the newcomers' screens follow the change of day while they stay open, and that a way
 * of the race leads to the right draw. The first two tests start 30 seconds before midnight and
 * let a minute pass.
 */
import { expect, test } from 'vitest'
import { enter } from '#dev/member/enter'
import type { GeneralRender } from '#ui/cells/GeneralRender'

/** Half a minute before midnight in Beijing. */
const LATE = { epoch: Date.UTC(2026, 11, 20, 15, 59, 30) }

test('the seven days, left open over midnight, offer the next one', async () => {
  const game = await enter('m1', LATE)
  await game.open('Acty7DaysAlert')
  // Reads the mark on the first two days, which shows whether a gift waits there.
  const offered = () => [0, 1].map((day) => game.part<GeneralRender>(`Acty7DaysAlert.list.${day}.cell`).selected)
  expect(offered()).toEqual([true, false])
  await game.tap('第1天', '领取', 'PRewardAlert.ok_b', 'Acty7DaysDetailAlert.close_b')
  // The first gift is taken and the second day has not begun, so neither is marked.
  expect(offered()).toEqual([false, false])
  await game.pass(60_000)
  expect(offered()).toEqual([false, true])
})

test('the race, left open over midnight, ranks what the new day counts', async () => {
  const game = await enter('act169_day2', LATE)
  await game.open('Acty169Screen')
  expect(game.text()).toContain('第2日榜单')
  const kinds = game.text('kind_ui')
  await game.pass(60_000)
  // Both the title and the kinds must have changed: the third day counts something else.
  expect([game.text().includes('第3日榜单'), game.text('kind_ui') === kinds]).toEqual([true, false])
})

test('packs for gentlemen are sold beside the draw to which the race leads', async () => {
  const game = await enter('act169_day1')
  await game.open('Acty169Screen')
  await game.tap('门路', '购买君子礼包 > go_b')
  expect(game.text('title_t')).toBe('缘分选秀')
})
