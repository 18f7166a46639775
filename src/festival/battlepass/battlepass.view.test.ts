/*
 * Plays the pass by tapping labels and parts, then checks what the proxy holds and which views are
 * shown. One long walk covers claims, replacements and purchases; the others follow the thing that
 * advertises the pass and a pass without a suit.
 */
import { expect, onTestFinished, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { state_changed } from '#core/views/changed'
import { enter } from '#dev/member/enter'
import { deed } from '#dev/server/deeds'
import type { Visit } from '#dev/server/define'
import { Acty85UI } from './Acty85UI'

const way = ['更多', '活动', '限时', '云裳通行证']

test('she claims a level, then all, does and replaces tasks, and buys a tier and levels', async () => {
  // Five deeds in jjc are what the task claimed below asks for, so it is ready from the start.
  const game = await enter('act85', { prepare: (visit: Visit) => deed(visit, 'jjc', 5) })
  const pass = () => retrv('Acty85Proxy')
  await game.tap(...way, '领取', 'PRewardAlert.ok_b', '每周任务', '竞技场挑战5次 > 领取')
  // Level 1 has been claimed, and with the task claimed too the experience stands at 1000.
  expect([pass().shzl_info.lq, pass().shzl_info.exp]).toEqual([[1], 1000])
  await game.tap('换一项', '免费刷新', '周礼', '领普通周礼', 'PRewardAlert.ok_b')
  // The free replacement counts as well, and taking the plain gift has set policy_time.
  expect(pass().shzl_task_info.week_info).toMatchObject({ refresh_num: 1, policy_time: 1 })
  await game.tap('购买进阶', 'buy_b', 'AlertView.ok_b', 'PRewardAlert.ok_b', 'Acty85JinJieScreen.back_b')
  // A tier brings levels along with its paid side, hence 11 here; the one level bought next makes
  // it 12.
  expect([pass().is_jinjie, pass().lvl]).toEqual([true, 11])
  await game.tap('购买等级', 'Acty85BLAlert.ok_b')
  expect([pass().lvl, game.shown]).toEqual([12, ['Acty85Screen']])
  await game.tap('奖励', '领取', '一键领取', 'PRewardAlert.ok_b', 'PRewardAlert.ok_b', '商店')
  // A copy, since the comparison after the reload needs the values as they were at this moment.
  const known = structuredClone(pass().shzl_info)
  expect(game.shown).toEqual(['Acty85ShopScreen'])
  await game.reload()
  await game.tap(...way)
  // What was claimed is still claimed after the reload, so the levels show no dot.
  expect([pass().shzl_info, pass().get_shzl_rp('zljl')]).toEqual([known, false])
})

test('what advertises the pass leads to all else that it gives', async () => {
  const game = await enter('act85')
  await game.tap(...way, '购买进阶', 'Acty85UI.cell')
  expect(game.shown).toEqual(['Acty85JinJieScreen', 'Acty85Alert'])
  expect(game.text()).toMatch(/霁光框.*典藏奖励.*望潮髻.*通行币.*裴观棋之魂/)
})

// On the first screen a tap opens the thing's own tip, on the second it opens nothing. Acty85Alert
// must not appear on either.
test.each([
  ['RegressionScreen', ['RegressionScreen', 'ItemTip']],
  ['Acty169Screen', ['MainScreen', 'Acty169Screen']],
] as const)('on %s it leads nowhere else', async (host, shown) => {
  const game = await enter('act85')
  await game.open(host)
  // Made by hand and put on the host, so the test does not need the screen to carry one itself.
  const cell = new Acty85UI()
  cell.set_data({ type: 4, id: 4015 })
  game.part(host).addChild(Object.assign(cell, { x: 300, y: 600 }))
  await game.tap('Acty85UI.cell')
  expect(game.shown).toEqual(shown)
})

test('a pass without a suit shows its greatest things in place of it', async () => {
  const game = await enter('act85')
  await game.tap(...way)
  const tiers = ApiTool.getAPI('POLICYADVANCE')
  // Registered before the table is changed, so the rows are put back even when a check below
  // fails.
  onTestFinished(() => set_table('POLICYADVANCE', tiers))
  set_table(
    'POLICYADVANCE',
    tiers.map((row) => ({ ...row, cloth_suit: 0 })),
  )
  // Changing the table is followed by this notice, so that the open screen draws itself again.
  state_changed()
  await game.settle()
  expect(game.sees('套装')).toBe(false)
  await game.tap('Acty85Screen.prizes')
  // The tap on a prize has opened one more view over the pass.
  expect(game.shown).toHaveLength(2)
})
