/*
 * Plays the seasons between guilds as a member would, against the development server, and compares
 * what the screens show with what UnionProxy holds. Each test enters as a prepared member, often
 * with duels already fought through fight_rivals, and taps its way in from the guild's door. Some
 * send requests or call server handlers directly to skip a battle. The tests with an epoch start
 * shortly before a change of hour and let the game run across it.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { fight } from '#dev/member/fight'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { fight_rivals } from '#dev/server/guild_duels'
import { handlers } from '#dev/server/handlers/guild_wars'
import { purse } from '#dev/server/handlers/purse'
import { cal_pvp_desc } from '../common/war_guide'
import { FOOD, guild_war, war_list, war_renewal } from '../state/seasons/wars'

const { hysz, gxsz, sszf, xzjj } = guild_war
/**
 * Asks the proxy anew at each call, so a test reads the state after its latest step. Values taken
 * out of it earlier serve as the "before".
 */
const war = (act: guild_war) => retrv('UnionProxy').guild_war(act)

test('by day she feeds the beast, sees who else has, and learns that it rests when she may feed no more', async () => {
  const game = await enter('act206_h9', { prepare: (visit) => give(visit, item(FOOD, 30)) })
  await game.tap('家族', 'trial_b', '幻妖圣战')
  await game.settle(3500)
  await game.tap('进入战区')
  expect(game.shown).toEqual(['UnionPVPScreen'])
  // The day has two lists, raising and masked, and both must have arrived before anything is fed.
  const { [war_list.raising]: open, [war_list.masked]: masked } = war(hysz).lists
  expect([open?.rivals.length, masked?.rivals.length], 'both lists of the day have come').toEqual([3, 3])
  const before = war(hysz).own.beast_exp
  const food = Tools.get_item_num(FOOD)
  await game.tap('喂一次', '全部喂完', 'AlertView > 确定')
  const { meals, own } = war(hysz)
  // A meal costs one food and brings 20 experience: after 5 meals the beast would have gained 100
  // and the bag would hold 5 less.
  expect([own.beast_exp - before, Tools.get_item_num(FOOD)]).toEqual([20 * meals, food - meals])
  // One more try after the day's meals are used up must bring only the message.
  await game.tap('喂一次')
  expect(game.page.floats().at(-1)).toBe('今日喂养次数已用完')
  await game.tap('喂养榜')
  expect(game.text('UnionPVPSupportXqAlert')).toMatch(/云初.*\d/s)
  expect(game.text('UnionPVPSupportXqAlert'), 'she has a place among them').not.toContain('未上榜')
  await game.reload()
  await game.tap('家族', 'trial_b', '幻妖圣战')
  // After a reload the numbers come from the server again, which shows that the meals were
  // recorded there and not just counted on the screen.
  expect([war(hysz).meals, Tools.get_item_num(FOOD)]).toEqual([meals, food - meals])
})

test('a duel is fought, counts, and is in the log; afterwards others can be had', async () => {
  const game = await enter('act208_h9', { prepare: been(gxsz) })
  await game.tap('家族', 'trial_b', '冠绶之争', '前往参战')
  expect(game.shown).toEqual(['UnionPVP3Screen'])
  await fight(game, 'UnionPVP3Screen > 挑战')
  const { success_num, fail_num, lists } = war(gxsz)
  // The battle may be won or lost, so the test adds both counters: 1 + 0 and 0 + 1 both pass.
  expect([success_num + fail_num, lists[war_list.open]?.fought, game.shown]).toEqual([1, 1, ['UnionPVP3Screen']])
  await game.tap('战报')
  expect(game.text()).toContain('挑战')
  await game.tap('UnionPVPLogAlert.back_b', '换一批')
  expect(war(gxsz).lists[war_list.open]?.renewed).toBe(1)
  await game.tap('蒙面', '排行', '查看排行', '寒鸦渡 > tx_ui')
  expect(game.shown).toEqual(['OtherScreen'])
  // Looking at another player closes nothing for good: behind her page and the ranking, the screen
  // must still stand on the masked tab.
  await game.tap('back_b', 'UnionPVPRankAlert.close_b')
  expect(game.text('UnionPVP3Screen'), 'the tab that she left').toContain('蒙面客')
})

/** She has been there before. */
const been = (act_id: guild_war) => (visit: Visit) => fight_rivals(visit, act_id)

/** She has had all opponents that are free, and cannot pay for others. */
function penniless(visit: Visit): void {
  // The duels come first, then the purse is emptied, so that renewals can succeed only as long as
  // they cost nothing.
  been(gxsz)(visit)
  purse(visit.player)[itemtype.ZIJIN] = 0
  let answer = handlers.CS_UNIONPVP_SX?.({ act_id: gxsz }, visit)
  // Renews until the server answers with something other than done. The first request is made
  // before the loop because its condition needs an answer; with no handler the answer is undefined
  // and the loop ends at once.
  while (answer?.state === war_renewal.done) answer = handlers.CS_UNIONPVP_SX?.({ act_id: gxsz }, visit)
}

test('who cannot pay for other opponents keeps those she has, and is led to the shop', async () => {
  const game = await enter('act208_h9', { prepare: penniless })
  await game.tap('家族', 'trial_b', '冠绶之争', '前往参战')
  // Remembered before the tap, to show that the refused renewal leaves the very same opponents in
  // place.
  const { rivals } = war(gxsz).lists[war_list.open] ?? {}
  await game.tap('换一批')
  expect([game.text('AlertView').includes(Lang.hs0003), war(gxsz).lists[war_list.open]?.rivals]).toEqual([true, rivals])
  await game.tap('AlertView.ok_b')
  expect(game.shown.at(-1)).toBe('ShopAlert')
})

/** Shortly before nightfall in Beijing, and how long that takes in ms. */
const DUSK = Date.UTC(2026, 2, 3, 9, 58)
/**
 * DUSK is 17:58 in Beijing (09:58 UTC, and month 2 is March), so 130 seconds lead to 18:00:10. The
 * 170 seconds of DAWN lead from 04:58 to 05:00:50 in the same way.
 */
const NIGHTFALL = 130_000
/** The same for the guild's day, which not everybody asks about at once. */
const DAWN = 170_000

// Each row gives the member, the war, its name on the door, the screen by day, the screen after
// nightfall, and a caption that may be seen only after nightfall.
test.each([
  // The generals' scene has its boss then; from the beast's she is led to the evening's battle.
  ['act208', gxsz, '冠绶之争', 'UnionPVP3Screen', 'UnionPVP3Screen', '一键挑战'],
  ['act206', hysz, '幻妖圣战', 'UnionPVPScreen', 'UnionPVPRankScreen', '前往参战'],
])(
  'who stays in %s until nightfall finds the battle of the night',
  async (member, act, name, by_day, by_night, way) => {
    const game = await enter(member, { epoch: DUSK, prepare: been(act) })
    await game.tap('家族', 'trial_b', name)
    // The door may open the day's screen directly or stop at the podium first; only in the second
    // case is there a button left to tap.
    if (!game.shown.includes(by_day)) await game.tap('前往参战')
    expect([game.shown, game.sees(way)]).toEqual([[by_day], false])
    await game.settle(NIGHTFALL)
    expect([game.shown, game.sees(way)]).toEqual([[by_night], true])
  },
)

/** She has beaten so many of her opponents. */
const captured = (won: number) => (visit: Visit) => fight_rivals(visit, xzjj, { won })

test('whom she beats takes a seat once the result has been seen; the last one wakes the boss', async () => {
  const game = await enter('act255', { prepare: captured(2) })
  await game.tap('家族', 'trial_b', '疆域争霸')
  // Two of the three are beaten already, so the one without a state is the last.
  const last = war(xzjj).lists[war_list.open]?.rivals.find(({ state }) => !state)
  // Opens the duel and then reports it as won, without playing it. The opening must be answered
  // first, and it names the rival by to_id while the result names her by id.
  Tools.cs_data({ t: OZ_NETS.CS_UNIONPVP_INFO, act_id: xzjj, to_id: last?.to_id ?? 0 })
  await game.settle()
  Tools.cs_data({ t: OZ_NETS.CS_UNIONPVP_FIGHTJS, act_id: xzjj, pvp_id: last?.id ?? 0, sl: 'succ' })
  await game.settle()
  await game.tap('FightResult2View.ok_b')
  // The button for setting captives free must wait until the newcomer has reached her seat,
  // although the result is already known.
  expect(game.sees('释放俘虏'), 'she is on her way to her seat').toBe(false)
  await game.settle(6000)
  // 2 captives from the preparation and 1 from this duel make 3.
  expect([war(xzjj).captives.length, game.sees('释放俘虏'), game.shown]).toEqual([3, true, ['UnionPVP5Screen']])
})

test('who has captured nobody yet can read how she gets more seats', async () => {
  const game = await enter('act255', { prepare: captured(0) })
  await game.tap('家族', 'trial_b', '疆域争霸', 'UnionPVP5Screen > 席位')
  expect(game.text('UnionPVP5LHYLAlert')).toContain('1星 · 4席')
})

test('the boss is struck once all seats are taken, and the captured are set free', async () => {
  const game = await enter('act255', { prepare: captured(3) })
  await game.tap('家族', 'trial_b', '疆域争霸', 'UnionPVP5Screen > 挑战')
  await fight(game, 'ActyJMWJQueenAlert.quere_b')
  // One battle against the boss is counted, and its damage has become her best.
  expect([war(xzjj).boss, war(xzjj).max_damage > 0, game.shown]).toEqual([1, true, ['UnionPVP5Screen']])
  await game.tap('释放俘虏')
  expect(game.shown.at(-1)).toBe('UnionPVP5REAlert')
  await game.settle(5000)
  await game.tap('UnionPVP5REAlert > 确定')
  // Freeing the captives empties the seats but does not give the boss's battle back.
  expect([war(xzjj).captives.length, game.sees('今日已挑战过首领')]).toEqual([0, true])
})

test('at five in the morning the boss can be struck again by whoever has stayed there', async () => {
  const game = await enter('act255', {
    epoch: Date.UTC(2026, 2, 3, 20, 58),
    // The boss battle is reported straight to the server's handler before she enters, after the
    // three captures, so she arrives with the day's battle used.
    prepare(visit) {
      captured(3)(visit)
      handlers.CS_UNIONPVP_FIGHTJS?.({ act_id: xzjj, damage: 1000 }, visit)
    },
  })
  await game.tap('家族', 'trial_b', '疆域争霸')
  expect([war(xzjj).boss, game.sees('今日已挑战过首领')]).toEqual([1, true])
  await game.settle(DAWN)
  // Nothing is tapped in between: the open screen itself has to notice the new day, drop the count
  // from 1 to 0 and take the message away.
  expect([war(xzjj).boss, game.sees('今日已挑战过首领')]).toEqual([0, false])
})

test('the saints’ season tells what one of them brings from a duel, and what both bring from the boss', async () => {
  const game = await enter('act229_h9')
  const heroes = ApiTool.getAPI('HERO')
  // Sets the hero table to the original rows plus a copy of the first row for each id given, then
  // reads the last step of the guide. Starting from heroes each time keeps the additions of one
  // call out of the next. For each of the two words it takes the last line that contains it and
  // the number this line begins with; a missing line gives NaN and fails the test.
  const last_stars = (...saints: number[]) => {
    set_table('HERO', [...heroes, ...saints.map((id) => ({ ...heroes[0], id }))])
    const steps = cal_pvp_desc(sszf).at(-1)
    const lines = steps && 'text' in steps ? String(steps.text).split('\n') : []
    return ['取胜', '首领'].map((gain) => Number.parseInt(lines.findLast((line) => line.includes(gain)) ?? '', 10))
  }
  await game.open('UnionPVP4Screen', undefined)
  // With both saints in the table the duel stays at 26, while the boss rises by 30, from 26 to 56.
  expect([last_stars(), last_stars(501, 503)]).toEqual([
    [26, 26],
    [26, 56],
  ])
})
