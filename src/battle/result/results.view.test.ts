/*
 * Plays whole battles through the game with a test server and checks what is shown, what is sent
 * and what stays in the proxies. ready() enters and loads the stage table, challenge() starts a
 * stage battle, and end() finishes it, so most tests call them in that order. Answers that fail,
 * are refused or stay away are set up before the battle ends, because its end sends the report.
 * The last test compares the strength of both arena sides with their cards and replays the battle
 * from what was sent.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { get_elf } from '#core/battle/lookup'
import { cal_fight_power } from '#core/battle/power/fight_power'
import type { LaunchRecord } from '#core/battle/record'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { parser_data } from '#core/net/dispatch'
import { load_table } from '#core/tables/load'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import type { combat } from '#dev/server/faces'
import { raid_end } from '#pvp/state/raid_rules'
import { boss_fight } from '#stage/state/bosses/boss_rules'
import { stage_end } from '#stage/state/progress/outcomes'
import { last_battle } from '../state/reports'

const STAGE = 58
const REPORT = OZ_NETS.CS_FUBEN_GET_AWARD
const RESULT = 'FightResult2View'

async function ready(): Promise<Game> {
  const game = await enter('m1')
  const table = load_table('STAGE')
  await game.settle()
  await table
  // Set by hand, as no map has been opened yet.
  retrv('FubenProxy').cur_stage = STAGE
  return game
}

/** As from the map. */
async function challenge(game: Game): Promise<void> {
  AppConfig.CURR_SCENE_ID = 'FubenScreen'
  Tools.cs_data({ t: OZ_NETS.CS_FUBEN_CHUZHAN, stage: STAGE })
  await game.settle()
}

/**
 * force_end counts as a win: its report says 'succ', while 'fail' says 'fail'.
 */
async function end(game: Game, how: 'force_end' | 'fail' = 'force_end'): Promise<void> {
  Tools.fresh_view(how, 'FightView')
  await game.settle()
}

test('a won stage is reported once, also when she watches it again, and stays cleared', async () => {
  const game = await ready()
  await challenge(game)
  await end(game)
  const seen = game.text(RESULT)
  // Kept to compare by identity: watching the battle again must not put a new record in its place.
  const dealt = last_battle()
  expect(seen).toContain('笛声少一个音')
  expect(seen).toContain('+216')
  await game.tap('战斗回放')
  expect(game.shown.at(-1)).toBe('FightView')
  await end(game)
  expect(game.text(RESULT)).toBe(seen)
  expect(last_battle()).toBe(dealt)
  await game.tap('继续')
  expect(game.shown).not.toContain('FightView')
  expect(last_battle()).toBeUndefined()
  // An array here must match in length too, so a second report from the replay would fail the
  // test.
  expect(game.page.sent(REPORT)).toMatchObject([{ sl: 'succ' }])
  // After a reload the cleared stage can no longer come from the memory of the page.
  await game.reload()
  expect(retrv('GameProxy').tg_stage_id).toBe(STAGE)
})

test('whoever leaves while she watches her battle again is told all the same what her win has opened', async () => {
  const game = await ready()
  const told = () => game.page.sent(OZ_NETS.CS_FUBEN_CHAPTER_OPEN).length
  await game.open('FubenScreen')
  await challenge(game)
  await end(game)
  // Counted after the win is settled, so that the difference shows only what leaving the replay
  // sends.
  const before = told()
  await game.tap('战斗回放', '暂停', 'AlertView.ok_b')
  expect([game.shown, told() - before]).toEqual([['FubenScreen'], 1])
})

test('a defeat is reported, and leads to where a team grows', async () => {
  const game = await ready()
  // Each way out needs a defeat of its own, which makes three reports in the end.
  for (const [way, screen] of [
    ['继续', 'FubenScreen'],
    ['招募英雄', 'XXiuNewScreen'],
    ['培养英雄', 'HeroTrainScreen'],
  ] as const) {
    await game.open('FubenScreen')
    await challenge(game)
    await end(game, 'fail')
    await game.tap(way)
    expect(game.shown).toEqual([screen])
  }
  expect(game.page.sent(REPORT)).toMatchObject(Array(3).fill({ sl: 'fail' }))
})

test('a report whose answer does not come is sent again, and settled once', async () => {
  const game = await ready()
  await challenge(game)
  // Three failures are queued for the report. After 13 seconds the dialogs are there, and the taps
  // refuse the first offer and then send the report again.
  for (let tries = 3; tries > 0; tries--) game.server.faults.add(REPORT, '500')
  await end(game)
  await game.settle(13_000)
  await game.tap('取消', '重新上报')
  expect(game.shown.at(-1)).toBe(RESULT)
  expect(retrv('GameProxy').tg_stage_id).toBe(STAGE)
})

test('a report that was refused is sent as a new one, and settled', async () => {
  const game = await ready()
  await challenge(game)
  // Unlike a failure of the server this is an answer, so a tip has to be confirmed before the
  // report can be sent anew.
  game.server.faults.add(REPORT, -1)
  await end(game)
  await game.tap('AlertTip > 确定', '重新上报')
  expect(game.shown.at(-1)).toBe(RESULT)
})

test('an answer that says nothing of the battle lets her out of it', async () => {
  const game = await ready()
  game.server.by_hand({ CS_FUBEN_GET_AWARD: {} })
  await challenge(game)
  await end(game)
  await game.settle(2000)
  expect(game.shown).not.toContain('FightView')
})

test('the battles of a series follow each other in the open scene, and are summed up', async () => {
  const game = await ready()
  const stages = retrv('FubenProxy')
  const fought = new Set<unknown>()
  stages.start_pve_fight({ stage_id: STAGE, testf: true, auto_num: 3 })
  stages.push_result_info({ mode: battle_mode.fuben })
  // Looks every 500 ms, at most 60 times, which is 30 seconds of game time, and stops as soon as
  // the series is over. The set compares by identity: each battle brings a new loadinfo, so three
  // battles leave three entries.
  for (let left = 60; left > 0 && stages.auto_tz_info; left--) {
    fought.add(stages.loadinfo)
    await game.settle(500)
  }
  await game.settle()
  expect(fought.size).toBe(3)
  // The first view shown is the screen beneath and is skipped.
  expect(game.shown.slice(1)).toEqual(['FastFightResultAlert'])
})

test('a settlement that is refused ends the battle, and neither its supporter nor its series outlasts it', async () => {
  const game = await ready()
  const stages = retrv('FubenProxy')
  game.server.by_hand({ CS_FUBEN_GET_AWARD: { state: stage_end.uncleared } })
  stages.start_pve_fight({ stage_id: STAGE, auto_num: 3 })
  await game.settle()
  // The supporter comes as an answer put in by hand; cur_sup begins with the same user_id.
  const listData = [{ user_id: 2, heroCombatData: { mid: 104, zl: 9 } }]
  parser_data({ data: { t: OZ_NETS.CS_FUBEN_ZHUZHAN, state: 2, listData } })
  stages.cur_sup = '2|1'
  // Supporter, series and open battle, in this order; all three must be there before the end, or
  // their absence afterwards would prove nothing.
  const left = () => [!!stages.cur_sup_data, !!stages.auto_tz_info, game.shown.includes('FightView')]
  expect(left()).toEqual([true, true, true])
  await end(game)
  expect(left()).toEqual([false, false, false])
})

const sweep = { t: OZ_NETS.CS_WSF_BATTLE, type: raid_end.swept }

test('a sweep that is refused while a battle loads, is fought or shows its result ends neither that nor its series', async () => {
  const game = await ready()
  const stages = retrv('FubenProxy')
  const refuse_sweep = async () => {
    parser_data({ data: { t: sweep.t, state: boss_fight.moved } }, sweep)
    await game.settle()
    // The messages that float, the battles still to come, and the views above the screen. Each
    // refusal adds one message, while the series stays at 2 of its 3, as the first battle has
    // begun.
    return [game.page.floats().length, stages.auto_tz_info?.auto_num, ...game.shown.slice(1)]
  }
  stages.start_pve_fight({ stage_id: STAGE, testf: true, auto_num: 3 })
  expect(await refuse_sweep()).toEqual([1, 2, 'FightView'])
  expect(await refuse_sweep()).toEqual([2, 2, 'FightView'])
  await end(game)
  expect(await refuse_sweep()).toEqual([3, 2, 'FightView', RESULT])
})

test('a sweep that is refused before the answer to a report has come leaves the battle open for its result', async () => {
  const game = await ready()
  await challenge(game)
  game.server.faults.add(REPORT, 'silent')
  // end() is not used here, because it settles the game and the result would come before the
  // refusal.
  Tools.fresh_view('force_end', 'FightView')
  await game.pass(1000)
  expect(game.page.sent(REPORT)).toHaveLength(1)
  parser_data({ data: { t: sweep.t, state: boss_fight.moved } }, sweep)
  await game.pass(1000)
  expect(game.shown.at(-1)).toBe('FightView')
  // Only now may the game run on until the report is answered and the result opens.
  await game.settle()
  expect(game.shown.slice(-2)).toEqual(['FightView', RESULT])
})

test('a page that is closed during a series takes its sums along', async () => {
  const game = await ready()
  const stages = retrv('FubenProxy')
  stages.start_pve_fight({ stage_id: STAGE, testf: true, auto_num: 3 })
  stages.push_result_info({ mode: battle_mode.fuben, cost_info: { id: 1, num: 1 } })
  await game.settle(500)
  // The series is cut off in the middle. Afterwards only the main screen may be open, with no sums
  // at login.
  await game.reload()
  expect([game.shown, game.at_login]).toEqual([['MainScreen'], []])
})

test('both sides of an arena battle are as strong as their cards say', async () => {
  const game = await enter('top1')
  await game.open('JJCNewMainScreen')
  const [rival] = retrv('JingJiProxy').classic.opponents
  await game.tap('挑战')
  const data: ReturnType<typeof combat> & { act_id?: number } = retrv('JingJiProxy').cur_enemy.combatData
  // Written before the fight is confirmed, so that the record can be checked for carrying it
  // along.
  data.act_id = 9
  await game.tap('JJCQueAlert > 挑战')
  const { hero_data, yao_data, zdinfo, stage_data } = retrv('FubenProxy').loadinfo as LaunchRecord
  // zl goes through Number, since it may not be one in the record.
  const power = (side: 1 | 2) => Object.values(hero_data[side]).reduce((sum, { zl }) => sum + Number(zl), 0)
  const roster = retrv('HeroProxy')
  const own = roster.get_team().reduce((sum, id) => sum + cal_fight_power(roster.heroes[id]), 0)
  // Two digits allow a difference below 0.005: with a strength of 200,000 the sides may differ by
  // less than 1,000.
  expect(power(1) / own).toBeCloseTo(1, 2)
  // The card's zl also covers what stands beside the heroes. With 10,000 on the card and 2,000 of
  // that kind, the heroes must add up to 8,000.
  const beside_heroes = roster.get_enemyPower({ gob: data.goblin_info, team_info: roster.get_enemy_team_info(data) })
  expect(power(2) / (data.zl - beside_heroes)).toBeCloseTo(1, 2)
  expect(yao_data?.[2]).toHaveLength(data.goblin_info.length)
  expect(zdinfo?.[2]).toMatchObject({ zl: data.zl, player_info: { name: rival?.name, value: rival?.rank } })
  expect(stage_data).toMatchObject({ act_id: 9 })
  await end(game)
  expect(game.shown.at(-1)).toBe(RESULT)
  await game.tap('继续')
  // Beside the awards stand the best three; her spirits are among all who are told when the battle is seen again.
  const [{ detail } = {}] = game.page.sent(OZ_NETS.CS_JJC_FIGHT_CHECK)
  // What was sent for checking is the record as text, and it is enough to show the battle again.
  retrv('FubenProxy').init_huifang_fight(JSON.parse(String(detail)))
  await game.settle()
  await end(game)
  expect(game.text(RESULT)).toContain(get_elf(Number(yao_data?.[1]?.[0]?.mid))?.elf_name)
  // Who was attacked sees that she has lost, and what her own side has dealt.
  await game.tap('继续')
  retrv('FubenProxy').init_huifang_fight(JSON.parse(String(detail)), { huifang: 2 })
  await game.settle()
  await end(game)
  expect(game.text(RESULT)).toContain('战 斗 失 败')
  // Neither the order nor further fighters matter; each hero of the second side must be among
  // them.
  expect(last_battle()?.fighters.map(({ record }) => Number(record.mid))).toEqual(
    expect.arrayContaining(Object.values(hero_data[2]).map(({ mid }) => Number(mid))),
  )
})
