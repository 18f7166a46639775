/*
 * These tests enter the game shortly before or after an event begins, let the test clock run, and
 * look at red dots and at the views shown. They cover what happens while the player stays at home,
 * without entering again.
 */
import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { set_phase } from '#dev/server/calendar'
import { clock } from '#engine/clock'

test.each([
  ['a brawl', 500, 'acty500_first'],
  ['the season of the palaces', 148, 'risk_kfjjc_first'],
  ['the jigsaw, where a gift waits,', 538, 'acty538_zl'],
])('%s calls her when it begins while she is at home', async (_, act, dot) => {
  const game = await enter(`act${act}_soon`)
  const before = !!Tools.get_tishi(dot)
  // This stops 5 s short of an hour and the next line goes 10 s further, so the hour is crossed
  // while the game is settling: 3,595 + 10 = 3,605 s.
  clock.sleep(3_595_000)
  await game.settle(10_000)
  expect([before, !!Tools.get_tishi(dot)]).toEqual([false, true])
})

test('an event that comes with a new schedule calls for a first look while she is at home', async () => {
  const game = await enter('old1')
  const { player, now } = game.visit
  set_phase(player, 82, 'day1', now)
  Tools.cs_data({ t: OZ_NETS.CS_ACTY_INFO, skip: true })
  await game.settle(3000)
  expect(Tools.get_tishi('acty_xianshi_82_first')).toBeTruthy()
})

test('an event that was over before she came calls her no more', async () => {
  await enter('act82_over')
  expect(Tools.get_tishi('acty_xianshi_82')).toBeFalsy()
})

test('what home asks by itself when an event begins puts no message over it when the line is gone', async () => {
  const game = await enter('act538_soon')
  // Event 538 is ranked, so its ranking is requested as soon as it runs, without a tap.
  game.server.faults.add(OZ_NETS.CS_JZSZ_RANK, 'lost', 9)
  clock.sleep(3_595_000)
  await game.rest(100_000, 500)
  expect(game.shown).toEqual(['MainScreen'])
})
