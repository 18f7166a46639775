import { expect, onTestFinished, test } from 'vitest'
import type { RoleXX } from '#battle/common/RoleXX'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { set_phase } from '#dev/server/calendar'
import { bag } from '#dev/server/handlers/bag'
import { is_over } from '../state/entry'

const CHALLENGE = 3088
const events = () => retrv('Acty2Proxy')
/** Challenges of today, whether one is free, and the items for more. */
const standing = () => [events().actboss_num, events().actboss_free, get_item_num(CHALLENGE)]

/** Reports a battle, as the battle's scene does. */
async function fight(game: Game, damage: number): Promise<void> {
  cs_data({ t: OZ_NETS.CS_ACTBOSS_FIGHT, type: 1, damage, act_id: events().check_acty_by_type(155) })
  await game.settle()
}

test('the first challenge of a day is free; those that are left are fought at once, and all of it stays', async () => {
  const game = await enter('act155', { prepare: ({ player }) => Object.assign(bag(player), { [CHALLENGE]: 3 }) })
  await game.tap('更多', '活动', '挑战', '听沙蚁后', 'sweep_b')
  expect(game.page.floats().at(-1)).toBe('今日尚无挑战记录，无法一键挑战')
  await fight(game, 250_000)
  expect(standing()).toEqual([1, 0, 3])
  await game.tap('FightResult2View.ok_b')
  await fight(game, 40_000)
  expect(standing()).toEqual([2, 0, 2])
  await game.tap('FightResult2View.ok_b', 'sweep_b', 'Acty152TipAlert.ok_b')
  expect(game.text('JJCYJTZView')).toContain('第4次挑战听沙蚁后')
  const total = 250_000 * 3 + 40_000
  expect([standing(), events().actboss_total_damage]).toEqual([[4, 0, 0], total])
  await game.reload()
  expect([standing(), events().actboss_total_damage]).toEqual([[4, 0, 0], total])
})

test('a real battle counts its damage, and leads back to the boss', async () => {
  const game = await enter('act155')
  await game.tap('更多', '活动', '挑战', '听沙蚁后', 'fight_b', 'quere_b')
  fronts.fresh_view('force_end', 'FightView')
  await game.settle()
  expect(game.text('FightResult2View')).toContain('听沙蚁后')
  const dealt = events().actboss_today_damage
  await game.tap('FightResult2View.ok_b')
  expect([game.shown, dealt > 1e4, events().actboss_total_damage]).toEqual([['Acty152Screen'], true, dealt])
})

test('a battle that was begun in time is fought to its end, and she sees its result', async () => {
  const game = await enter('act155_ending')
  await game.tap('更多', '活动', '挑战', '听沙蚁后', 'fight_b', 'quere_b')
  await game.pass(95_000)
  fronts.fresh_view('force_end', 'FightView')
  await game.settle()
  expect([game.shown.at(-1), events().actboss_total_damage > 0]).toEqual(['FightResult2View', true])
  await game.tap('FightResult2View.ok_b')
  expect(game.text()).toContain('活动已结束')
})

test('where the table names nobody, a guardian beast is fought', async () => {
  const game = await enter('act187')
  const road = ['更多', '活动', '挑战', '云脊石将军']
  await game.tap(...road)
  const bosses = ApiTool.getAPI('JMWJTEXT')
  onTestFinished(() => set_table('JMWJTEXT', bosses))
  set_table(
    'JMWJTEXT',
    bosses.map((row) => ({ ...row, hero_id: 0 })),
  )
  await game.go_home()
  await game.tap(...road)
  expect(game.part<RoleXX>('BossUI.figure').role?.source).toMatch(/^guard5/)
})

test('an achievement is claimed once, and puts its dot out', async () => {
  const game = await enter('act155')
  await game.tap('更多', '活动', '挑战', '听沙蚁后')
  await fight(game, 100_000)
  const dot = () => !!retrv('DataProxy').get_tishi('acty_libao_155_award_1')
  expect(dot()).toBe(true)
  await game.tap('FightResult2View.ok_b', 'award_b', '累计伤害达到10万 > 领取', 'PRewardAlert.ok_b')
  expect([dot(), events().actboss_award_lq]).toEqual([false, [15501]])
})

test('what can still be claimed after the end keeps its dot in the list', async () => {
  const game = await enter('act155')
  await game.tap('更多', '活动', '挑战', '听沙蚁后')
  await fight(game, 100_000)
  set_phase(game.visit.player, 155, 'over')
  await game.reload()
  const row = events().find_act(155)
  expect([row && is_over(row), row && events().is_lit(row)]).toEqual([true, true])
})

test('a revival can be declined after the last one; for her gods only the server knows which is the last', async () => {
  const game = await enter('m1')
  await game.open('Acty264FuHuoAlert', { revive_num: 3, act_id: 264 })
  await game.tap('确定')
  expect([game.shown.at(-1), game.page.floats().at(-1)]).toEqual(['Acty264FuHuoAlert', '复活次数已用完'])
  await game.tap('取消')
  expect(game.shown).toEqual(['MainScreen'])
  const prices = ApiTool.getAPI('ACTNIANREVIVE').map(({ act_id, num, cost }) => [act_id, num, cost])
  const data = [['act_id', 'num', 'cost'], ...prices, [181, 4, '2#0#50']]
  ApiTool.add_json(JSON.stringify({ data }), 'ACTNIANREVIVE')
  await game.open('JHTFuHuoAlert', { revive_num: 3, act_id: 181, god_id: 6 })
  expect(game.text('JHTFuHuoAlert')).toContain('剩余复活次数：1')
  await game.tap('确定')
  const asked = () => game.page.sent(OZ_NETS.CS_KFJJC_JHT_FUHUO).length
  expect([game.shown, asked()]).toEqual([['MainScreen'], 1])
  await game.open('JHTFuHuoAlert', { revive_num: 4, act_id: 181, god_id: 6 })
  await game.tap('确定')
  expect([game.text('AlertView').includes(Lang.price_untold), asked()]).toEqual([true, 1])
  await game.tap('AlertView.ok_b')
  expect([game.shown, asked()]).toEqual([['MainScreen'], 2])
})

test('a boss that comes while she waits for it can be challenged for free', async () => {
  const game = await enter('act155_soon')
  await game.tap('更多', '活动', '挑战', '听沙蚁后')
  await game.rest(3_610_000, 60_000)
  expect(game.text('fight_t')).toBe(Lang.actboss07)
})
