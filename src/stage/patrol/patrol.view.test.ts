/*
 * Checks the patrol from the first wave to the hunt, its explanation, and the bonus that the hunt
 * tells. The first test follows waves and tokens through one long walk, so each step builds on the
 * one before. The others open the screen directly and read its texts.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { set_table } from '#core/tables/testing'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { fight } from '#dev/member/fight'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'

const patrol = () => retrv('XBSProxy')

test('she beats a wave, repeats others quickly, and hunts; all of it is there after a reload', async () => {
  const prepare = (visit: Visit): void => void give(visit, item(OZ_ITEM.xbl, 30))
  const game = await enter('old1', { prepare })
  // Every later check subtracts from this count, so the sums are tokens spent since the start.
  const before = get_item_num(OZ_ITEM.xbl)
  await game.tap('京城', 'pssbxbs', 'XBSScreen.fight_b')
  await fight(game, 'ActyJMWJQueenAlert > 挑战')
  expect(patrol().Xbs_Info).toMatchObject({ round_num: 27, wave_num: 2 })
  await game.tap('快速挑战')
  // one battle will do for the whole wave
  expect(game.text('share_t')).toContain('100')
  await game.tap('JJCKuaFu3KSAlert.many_b', 'XBSKSRESAlert.ok_b')
  // From wave 2 to wave 5 no token is spent.
  expect([patrol().Xbs_Info.wave_num, before - get_item_num(OZ_ITEM.xbl)]).toEqual([5, 0])
  await game.tap('征讨', 'XBSScreen.fight_b')
  await fight(game, 'ActyJMWJQueenAlert > 挑战')
  await game.tap('征讨10次', 'AlertView.ok_b', 'XBSKSRESAlert.ok_b')
  // One hunt in battle and ten at once: 1 + 10 = 11 tokens.
  expect([patrol().patrol.max_damage > 0, before - get_item_num(OZ_ITEM.xbl)]).toEqual([true, 11])
  // Kept to compare after the reload, when the client has to get the same state from the server
  // again.
  const last = patrol().patrol
  await game.reload()
  await game.tap('京城', 'pssbxbs', '征讨')
  expect([patrol().patrol, before - get_item_num(OZ_ITEM.xbl)]).toEqual([last, 11])
})

test('the patrol explains each of its tabs by the rules in the tables, with the tries of her own level', async () => {
  const game = await enter('old1')
  await game.open('XBSScreen')
  await game.tap('XBSScreen.title_ui.sm_b')
  const { user_vip } = retrv('GameProxy')
  expect(game.text('GeneralExplainAlert')).toContain(`贵族${user_vip}级每日免费巡边`)
  await game.tap('GeneralExplainAlert > 考核')
  expect(game.text('GeneralExplainAlert')).toContain('巡边考核券')
})

test('the hunt tells by how much her round raises the attack, whatever else it raises', async () => {
  const game = await enter('old1')
  await game.open('XBSScreen')
  // Round 27 lies between these rows, so the first holds now and the second comes next. The attack
  // is the number after 2#, and stands second in one row and first in the other, so neither its
  // place nor the larger numbers 50 and 80 may mislead the text.
  set_table('XBSBUFF', [
    { stage: 25, buff: '1#50|2#5' },
    { stage: 40, buff: '2#7|1#80' },
  ])
  await game.tap('征讨')
  expect(game.text()).toMatch(/当前加成：攻击提升5%\s+第40轮起：攻击提升7%/)
})
