/*
 * Plays the asura arena from the waves to the end of the season. Most of the checks compare the
 * numbers in JingJiProxy with those read before a battle or a wait. The first two tests cover the
 * rules of fighting and the gate of the duels, the last two what time does to an open screen: new
 * battles after midnight and the results once the season is over.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { Lang } from '#core/tables/Lang'
import { in_asura } from '#dev/member/asura'
import { enter } from '#dev/member/enter'
import { fight } from '#dev/member/fight'
import { clock } from '#engine/clock'

const NOON = Date.UTC(2026, 2, 4, 4)

const arena = () => retrv('JingJiProxy')
/**
 * Everyone who enters through here does so at the same hour and with the same preparation, so the
 * players differ only by name.
 */
const play = (who: string) => enter(who, { epoch: NOON, prepare: in_asura })

test('she counts the monsters that she fells, and her best battle is repeated', async () => {
  const game = await play('act177')
  await game.open('JJCKuaFuPVEScreen')
  await game.tap('加成')
  expect(game.text()).toContain('独上高台 对决加奖')
  await game.tap('JJCKuaFuPVEScreen.fight_b')
  await fight(game, 'ActyJMWJQueenAlert > 挑战')
  const { record, enemy, num } = arena().asurajjc.pve
  // After a single battle the total of kills equals the record, and one battle is counted.
  expect([record > 6, enemy, num]).toEqual([true, record, 1])
  // Read before the sweep, which uses up what is left.
  const left = arena().asura_fights
  const letters = retrv('PackProxy').get_item_num(OZ_ITEM.xlzz)
  await game.tap('一键挑战', 'AlertView > 确定')
  const after = [arena().asurajjc.pve.enemy, retrv('PackProxy').get_item_num(OZ_ITEM.xlzz), arena().asura_fights]
  // The sweep repeats the record once for each battle left. With a record of 10 and 4 battles left
  // the total is 10 times 5, so 50, and 4 letters are gone.
  expect(after).toEqual([record * (1 + left), letters - left, 0])
})

test('nobody duels before enough players have fought the monsters', async () => {
  const early = await play('act177_day1')
  await early.open('JJCKuaFuPVEScreen')
  await early.tap(Lang.asura_tools[7])
  // The tap on the duels was refused, so she is still on the screen of the waves.
  expect(early.shown).toEqual(['JJCKuaFuPVEScreen'])
  const game = await play('act177')
  await game.open('JJCKuaFuPVEScreen')
  await game.tap(Lang.asura_tools[7])
  await fight(game, Lang.asura_find)
  const { success_num, fail_num } = arena().asurajjc.duels
  // Winning or losing is left open. Only the sum must be 1, as the outcome is not what this test
  // is about.
  expect([success_num + fail_num, game.shown]).toEqual([1, ['JJCKuaFuPVPScreen']])
})

test('a phone that has slept over the end of the season shows its results as it wakes', async () => {
  const game = await enter('act177_ending_h12', { prepare: in_asura })
  await game.open('JJCKuaFuPVEScreen')
  // The clock sleeps for ten minutes, and only after it wakes do two more seconds pass.
  clock.sleep(600_000)
  await game.pass(2000)
  await game.settle()
  expect(game.shown).toEqual(['JJCKuaFu2ShowScreen'])
})

test('whoever stays there over midnight has new battles, and sees the results when the season ends', async () => {
  const game = await enter('act177_day6', { epoch: Date.UTC(2026, 2, 4, 15, 58), prepare: in_asura })
  await game.open('JJCKuaFuPVEScreen')
  const { asurajjc } = arena()
  // Three battles are written in by hand, so that the 0 after midnight proves a reset and not an
  // unused count. The copies leave the other fields as they were.
  arena().asurajjc = { ...asurajjc, pve: { ...asurajjc.pve, num: 3 } }
  // Six minutes, from two minutes before midnight at the server to four minutes after it.
  await game.rest(360_000, 60_000)
  expect(arena().asurajjc.pve.num).toBe(0)
  await game.rest(23 * 3_600_000, 3_600_000)
  // The last hour goes with a second number of one minute instead of one hour.
  await game.rest(3_600_000, 60_000)
  expect(game.shown).toEqual(['JJCKuaFu2ShowScreen'])
})
