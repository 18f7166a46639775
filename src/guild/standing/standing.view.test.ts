/*
 * Follows a guild from signing up, through the podium, to duels and boss battles, playing a member
 * against the development server. The battles are not played: their results are sent as requests,
 * and the tests then read UnionProxy and the windows that open.
 */
import { expect, onTestFinished, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { load_table } from '#core/tables/load'
import { set_table } from '#core/tables/testing'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { guild_of } from '#dev/server/guilds'
import { clock } from '#engine/clock'
import { LEADER } from '../state/offices'
import { guild_war, war_list } from '../state/seasons/wars'

const { hysz, gxsz, sszf } = guild_war
/**
 * Read anew at each call, so it shows the state after the latest answer.
 */
const war = () => retrv('UnionProxy').guild_war(hysz)

function leads(visit: Visit): void {
  const guild = guild_of(visit)
  if (guild) guild.offices[visit.player.user_id] = LEADER
}

test('who leads the guild signs it up before the season begins, and finds that after a reload', async () => {
  const game = await enter('act206_soon', { prepare: leads })
  await game.tap('家族', 'trial_b', '幻妖圣战', '立即报名')
  expect(game.text()).toContain('已报名')
  await game.reload()
  await game.tap('家族')
  // The hint on the door is gone because nothing is left to do, and the sign-up has come back from
  // the server.
  expect([game.sees('tip_g'), war().signed_up]).toEqual([false, true])
})

test('once the season has begun, the sign-up window says so and signs up nobody any more', async () => {
  const game = await enter('act206_soon', { prepare: leads })
  await game.tap('家族', 'trial_b', '幻妖圣战')
  const before = game.sees('立即报名')
  // Moves the clock on by one hour, past the start of the season; settling then lets the open
  // window's countdown run out and redraw it.
  clock.sleep(3_600_000)
  await game.settle(2000)
  expect([before, game.text().includes('活动进行中'), game.sees('fun_b')]).toEqual([true, true, false])
})

test('while the season runs, its door leads to the podium, where she likes a guild', async () => {
  const game = await enter('act206_h20')
  await game.tap('家族', 'trial_b', '幻妖圣战')
  expect(game.shown).toEqual(['UnionPVPRankScreen'])
  await game.tap('家族排行', 'like_b')
  expect(game.page.floats().at(-1)).toBe('点赞成功')
  await game.tap('查看排行', '排行奖励')
  expect(game.text()).toContain('第2-3名')
})

test('before dawn its podium says when the battle goes on', async () => {
  const game = await enter('act206_h3')
  await game.tap('家族', 'trial_b', '幻妖圣战', '前往参战')
  // At three in the morning the button must answer with the opening hour and not lead into the
  // battle.
  expect(game.page.floats().at(-1)).toBe('幻妖圣战将于每日7点开启')
})

test('a duel of the evening goes on against the beast of the other guild, and tells what it has brought', async () => {
  const game = await enter('act206_h20')
  // The loads are not awaited here; settling below gives them time to finish before the result
  // needs the tables.
  for (const table of ['KFJJCCSJJ', 'hysz_cig', 'SSZFPVEAWARD']) void load_table(table)
  Tools.cs_data({ t: OZ_NETS.CS_UNIONPVP_MAIN2, act_id: hysz })
  await game.settle()
  const [rival] = war().lists[war_list.open]?.rivals ?? []
  // The duel has to be opened before its result is sent, since the report below is built from what
  // the proxy keeps of it.
  Tools.cs_data({ t: OZ_NETS.CS_UNIONPVP_INFO, act_id: hysz, to_id: rival?.to_id ?? 0 })
  await game.settle()
  expect(retrv('FubenProxy').loadinfo?.waves_info).toHaveLength(1)
  // Takes the proxy's report and puts a win and fixed damage over it, so 900,000 can be found
  // again as her best.
  const report = { ...retrv('UnionProxy').duel_report, act_id: hysz, sl: 'succ', damage: 900_000 }
  Tools.cs_data({ t: OZ_NETS.CS_UNIONPVP_FIGHTJS, ...report })
  await game.settle()
  expect(game.text('FightResult2View')).toMatch(/获得积分.*造成伤害/s)
  expect([war().success_num, war().lists[war_list.open]?.fought, war().max_damage]).toEqual([1, 1, 900_000])
})

test('by night the guild strikes its boss; her best blow is repeated as often as she may fight', async () => {
  const game = await enter('act208_h20')
  for (const table of ['KFJJCCSJJ', 'SSZFPVEAWARD']) void load_table(table)
  const union = retrv('UnionProxy')
  Tools.cs_data({ t: OZ_NETS.CS_UNIONPVP_MAIN2, act_id: gxsz })
  await game.settle()
  // Undefined means that nothing keeps her from the boss.
  expect(union.why_no_boss(gxsz)).toBeUndefined()
  Tools.cs_data({ t: OZ_NETS.CS_UNIONPVP_FIGHTJS, act_id: gxsz, damage: 1_200_000 })
  await game.settle()
  await game.tap('FightResult2View.ok_b')
  const { max_damage: damage } = union.guild_war(gxsz)
  await game.open('UnionPVP3SDAlert', { act_id: gxsz, damage })
  await game.tap('UnionPVP3SDAlert.many_b')
  // The sweep uses up all remaining battles, so from now on the proxy gives a reason for refusing.
  expect([game.shown.at(-1), union.why_no_boss(gxsz)]).toEqual(['UnionSDAlert', Lang.tower19])
})

test('once both heroes of the saints have come to the game, their stars count together', async () => {
  const game = await enter('act229_h20')
  const rows = ApiTool.getAPI('HERO')
  // Puts the original table back even when the test fails, so that the added heroes do not reach
  // later tests.
  onTestFinished(() => set_table('HERO', rows))
  const own = retrv('HeroProxy')
  const [any] = own.hero_arr
  const come = [
    { id: 501, hero_name: '青衣', star: 2 },
    { id: 503, hero_name: '白羽', star: 3 },
  ]
  set_table('HERO', [...rows, ...come.map(({ id, hero_name }) => ({ ...rows[0], id, hero_name }))])
  // Each new hero is a copy of one she owns, with an id of its own (9501 and 9503) and a single
  // awakening that holds the stars.
  for (const { id: mid, star } of come)
    if (any) own.add_hero({ ...any, id: 9000 + mid, mid, csjx: { 1: { id: 1, form: 1, status: 1, star } } })
  await game.open('UnionPVP3SDAlert', { act_id: sszf, damage: 999 })
  // 2 stars of the one and 3 of the other make 5.
  expect(game.text()).toContain('觉醒5星额外奖励')
  // Must be set before the window opens, because UnionPVPJJAlert reads it while it is being made.
  retrv('UnionProxy').pvp_act_id = sszf
  await game.open('UnionPVPJJAlert')
  expect(game.text()).toContain('青衣、白羽')
})
