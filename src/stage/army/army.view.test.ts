/*
 * Raises the army on its real screen and reads its texts. One test pays for four steps in turn,
 * expects more fighting power after each, and compares the whole state after a reload; the other
 * reads the table of grades.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'

const SUPPLIES = [9700, 9701, 9702, 9703]
const rich = (visit: Visit): void => {
  for (const id of SUPPLIES) give(visit, item(id, 400))
}

test('each line of the army is paid for, makes her stronger, and is there after a reload', async () => {
  const game = await enter('old1', { prepare: rich })
  await game.open('TrainOfficersScreen')
  // Fighting power must stay last, because the loop below takes it with at(-1).
  const army = () => [retrv('HYProxy').gj_info, retrv('HYProxy').morale_exp, retrv('HeroProxy').get_fightPower()]
  // The taps run on one screen without going back, so the later steps switch the tab themselves.
  const steps = [['升级'], ['一键升级', 'TrainSJConfirmAlert.ok_b'], ['士气', '鼓舞', 'ok_b'], ['魔化', '魔化进阶']]
  for (const taps of steps) {
    const before = army()
    await game.tap(...taps)
    // The joined taps are the message of a failure and tell which step it was.
    expect(army().at(-1), taps.join()).toBeGreaterThan(Number(before.at(-1)))
    // A promotion comes up only when the step reaches a new grade. It has to be closed, or it
    // would lie over the next taps.
    if (game.shown.at(-1) === 'TrainOfficersRes') await game.tap('TrainOfficersRes.ok_b')
  }
  // 48 levels and a single one, then as many as 396 things of 8 pay for
  expect(retrv('HYProxy').gj_level).toBeGreaterThan(90)
  const last = army()
  await game.reload()
  expect(army()).toEqual(last)
})

test('each grade of officers says what it does to the enemy, from the first one on', async () => {
  const game = await enter('old1')
  await game.open('TrainOfficersScreen')
  await game.tap('grades_b')
  expect(game.text('TFYLAlert')).toContain('敌方攻击降低2%')
})
