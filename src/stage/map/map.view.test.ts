/*
 * Plays the map and its stage popups by taps, against a test server whose state is set beforehand.
 * Most tests enter through at_map, which sets the progress and stamina and opens the map; until
 * lets game time pass for battles and stories. The results are read from the screen, from the
 * messages sent and from the server's profile. Some tests make the server's answer to one message
 * late, lost or silent, and then act before it comes or without it.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { zhb_zht } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import type { Visit } from '#dev/server/define'
import { owned, take } from '#dev/server/give'
import { bag } from '#dev/server/handlers/bag'
import { profile } from '#dev/server/profile'

/** So far the empress on a map reaches to either side. */
const HALF_FIGURE = 45
const TILI = { type: itemtype.TILI, id: 0 }
const stamina = (game: Game) => owned(game.visit, TILI)

/** A member at the map, with so much won and so much stamina. */
async function at_map(
  tg_stage_id: number,
  tg_jying_stage = 10_000,
  left = 200,
  who = 'top1',
  epoch?: number,
): Promise<Game> {
  const prepare = (visit: Visit) => {
    Object.assign(profile(visit.player), { tg_stage_id, tg_jying_stage })
    // Takes whatever is above left: of 240 stamina 40 go, and 200 stay.
    take(visit, [{ ...TILI, num: owned(visit, TILI) - left }])
  }
  // epoch is passed on only if given; otherwise enter uses its own start.
  const game = await enter(who, { prepare, ...(epoch && { epoch }) })
  await game.tap('dock_list.0')
  return game
}

async function until(game: Game, target: string): Promise<void> {
  // Waits at most 120 turns of 1000, two minutes of game time; the expect after it then names the
  // target that did not show up.
  for (let turn = 0; turn < 120 && !game.sees(target); turn++) await game.pass(1000)
  expect(game.sees(target), target).toBe(true)
  await game.settle(500)
}

/** Leaves what is open, and taps another stage before the answer has come. */
async function turn_to(game: Game, stage: string): Promise<void> {
  // The screen itself counts as one of shown, so this closes popups until only the map is left.
  while (game.shown.length > 1) {
    fronts.close_pop()
    await game.pass(200)
  }
  await game.touch(stage)
}

/**
 * Kept in the order of sending, so that a test can tell which stage a later sweep was for.
 */
const swept = (game: Game) => game.page.sent(OZ_NETS.CS_FUBEN_SAODANG).map(({ stage }) => stage)

test.each([
  ['first', 4],
  ['second', 10],
])('all of the empress can be seen where the road of the %s chapter comes nearest to the edge', async (_, won) => {
  const game = await at_map(won)
  // A chapter has eight stages, so 4 won puts her at stop 4 and 10 won at stop 2, counted from 0.
  const figure = game.part(`FubenScreen.stage_list.${won % 8}.empress_p`)
  // Measures from the middle of the figure; any nearer to the left edge, part of her would be cut
  // off.
  expect(figure.toStage(figure.width / 2, 0).x).toBeGreaterThan(HALF_FIGURE)
})

test('what cannot be played says why', async () => {
  // 11 won means 2-3 is passed: in the second chapter stop 1 lies behind her, stop 3 is next and
  // stop 4 is still shut.
  const game = await at_map(11, 10_004)
  for (const [taps, told] of [
    [['stage_list.1'], '已经通过'],
    [['stage_list.4'], '前面的关卡'],
    [['第三章'], '前面的章节'],
    [['精英', '第二章'], '普通关卡2-8'],
  ] as const) {
    await game.tap(...taps)
    // The reason is in the last message to float up, and no popup may have opened over the map.
    expect([game.page.floats().at(-1), game.shown]).toEqual([expect.stringContaining(told), ['FubenScreen']])
  }
})

test('the boss falls with a supporter, who helps once a day; once he has told his story the next chapter opens', async () => {
  // With 14 won the boss is next, as stage 15, and stage 16 is the story that ends the second
  // chapter.
  const game = await at_map(14, 10_000, 200, 'old1')
  // She is warned that her spirits will stay behind.
  await game.tap('next_b', 'zhuzhan_list.0', 'AlertView.ok_b')
  // Kept from before the battle, because the name is needed at the end to find the same helper
  // again.
  const helper = retrv('FubenProxy')._supStranger[0]
  await game.tap('tzhan_b')
  await until(game, 'FightResult2View.ok_b')
  // One tap may not be enough to leave the result, so it is tapped until it is gone.
  while (game.sees('FightResult2View')) await game.tap('FightResult2View.ok_b')
  await game.tap('UserLVUpAlert.ok_b', 'next_b', 'tzhan_b', '跳过')
  await until(game, 'FightResult2View.ok_b')
  // The end of the chapter has to wait while the result still stands open.
  expect(game.sees('章节完成')).toBe(false)
  await game.tap('FightResult2View.ok_b')
  await until(game, '章节完成')
  expect(game.text('title_t')).toContain('柳津渡')
  await until(game, '章节开启')
  await game.settle(3000)
  // Of the 200 stamina 8 are spent and 61 come in, which makes 253.
  expect([game.text('title_t'), stamina(game)]).toEqual(['第三章 · 纸坊镇', 200 - 8 + 61])

  // Looks for the helper at an elite stage this time: the one help a day counts for both kinds of
  // stage.
  await game.tap('精英', 'next_b', `${helper?.name} > 今日已助战`)
  expect(game.page.floats().at(-1)).toContain('已助战')
})

test('a stage that is a story is won, too, by her who leaves it', async () => {
  const game = await at_map(15, 10_000, 200, 'old1')
  await game.tap('next_b', 'tzhan_b', 'AVGView.close_b')
  // Closing the story is enough: the result still comes, and the progress at the server goes from
  // 15 to 16.
  await until(game, 'FightResult2View.ok_b')
  expect(profile(game.visit.player).tg_stage_id).toBe(16)
})

test('a defeat leads to what makes her stronger, and from there one tap back to the same battle', async () => {
  const game = await at_map(29, 10_000, 200, 'old1')
  await game.tap('next_b', 'tzhan_b')
  // Tells FightView of a defeat directly, so the outcome does not hang on how strong her team is.
  Tools.fresh_view('fail', 'FightView')
  await game.settle()
  await game.tap('培养英雄', 'back_ui.back_b')
  // After 29 stages the next is the 30th: three chapters of eight and six more, so 4-6.
  expect(game.text('FBTZhanAlert')).toContain('4-6')
})

test('a new chapter begins at once; where only a level leads on, the button names it and leads to where levels are won', async () => {
  // 64 stages are eight full chapters, so the ninth stands open at its first stage.
  const game = await at_map(64, 10_000, 200, 'm1')
  expect([game.text('title_t'), game.text('next_b')]).toEqual([expect.stringContaining('第九章'), '继续闯关'])
  // Changes the progress at the server only; the game learns of it through the reload.
  Object.assign(profile(game.visit.player), { tg_stage_id: 65 })
  await game.reload()
  await game.tap('dock_list.0')
  expect(game.text('next_b')).toBe('9-2 · 40级开启')
  await game.tap('next_b')
  // The button has led back to the first chapter, where it has its usual label again.
  expect([game.text('title_t'), game.text('next_b')]).toEqual(['第一章 · 晴都春市', '继续闯关'])
})

test('a battle that the server allows only after she has left does not begin', async () => {
  const game = await at_map(14)
  await game.tap('next_b')
  game.server.faults.add(OZ_NETS.CS_FUBEN_CHUZHAN, 'late')
  await game.touch('tzhan_b')
  // She goes to another screen while the answer is still on its way.
  fronts.scene_change('StoryScreen')
  await game.pass(30_000)
  // Proves that the request did go out; otherwise the last check would pass even if the tap had
  // done nothing.
  expect(game.page.sent(OZ_NETS.CS_FUBEN_CHUZHAN)).not.toEqual([])
  expect(game.shown).toEqual(['StoryScreen'])
})

test('a story behind a task leads to the task; once that is done, it is won by reading', async () => {
  const game = await at_map(44, 10_011)
  await game.tap('next_b', 'tzhan_b', 'go_b')
  expect([game.shown, game.text('title_t')]).toEqual([['FubenScreen'], '第三章 · 纸坊镇'])
  // One more elite stage is what the task asks for, so raising the count at the server fulfils it.
  profile(game.visit.player).tg_jying_stage++
  await game.tap('普通', 'next_b', 'tzhan_b', '跳过')
  await until(game, 'FightResult2View')
  expect(profile(game.visit.player).tg_stage_id).toBe(45)
})

test('a sweep takes as many runs as stamina allows; beyond the day’s runs they are bought', async () => {
  // A run costs 12, so 161 stamina pays for 13 runs and leaves 5. The first sweep takes ten of
  // them and leaves 41.
  const game = await at_map(16, 10_001, 12 * 13 + 5)
  const gold = () => owned(game.visit, { type: itemtype.YBAO, id: 0 })
  const before = gold()
  await game.tap('精英', 'stage_list.0', 'sdang10_b')
  await game.settle(5000)
  expect(stamina(game)).toBe(41)
  // The three runs still affordable are bought, for 30 gold in all, and bring the stamina from 41
  // to 5.
  await game.tap('again_b', 'AlertView.ok_b')
  await game.settle(5000)
  expect([stamina(game), before - gold(), retrv('FubenProxy')._saodang_num]).toEqual([5, 30, 0])
  expect(game.text('SaoDangPop')).toContain('已扫荡3次，体力不足')
})

test('runs that are bought late sweep the stage for which she wanted them', async () => {
  const game = await at_map(16, 10_003)
  await game.tap('精英', 'stage_list.0', 'sdang10_b', 'again_b')
  // Remembers the stage she meant, to compare with once another one stands open.
  const [first] = game.page.sent(OZ_NETS.CS_FUBEN_SAODANG)
  game.server.faults.add(OZ_NETS.CS_FUBEN_BUY_SAODANG, 'late')
  await game.touch('AlertView.ok_b')
  await turn_to(game, 'stage_list.1')
  await game.settle()
  // The purchase is answered only after she has turned to another stage, which must not show up
  // among the requests.
  expect(swept(game)).toEqual([first?.stage, first?.stage, first?.stage])
})

test('"again" sweeps the same stage, whichever stands open by then', async () => {
  const game = await at_map(16, 10_003)
  // Delays the sweep itself, so its result appears when the second stage is already open.
  game.server.faults.add(OZ_NETS.CS_FUBEN_SAODANG, 'late')
  await game.tap('精英')
  await game.touch('stage_list.0')
  await game.settle()
  await game.touch('sdang10_b')
  await turn_to(game, 'stage_list.1')
  await until(game, 'SaoDangPop.again_b')
  const before = swept(game)
  await game.tap('SaoDangPop.again_b')
  // Adds one request to those before, for the stage that was swept and not for the one now open.
  expect(swept(game)).toEqual([...before, before[0]])
})

test('at midnight a stage that stands open no longer says that its runs are used up', async () => {
  // 15:57 UTC is 23:57 at UTC+8. The five minutes that run below carry the open popup past
  // midnight, and it has to refresh without being reopened.
  const game = await at_map(16, 10_001, 200, 'top1', Date.UTC(2026, 2, 9, 15, 57))
  await game.tap('精英', 'stage_list.0', 'sdang10_b', 'SaoDangPop.close_b')
  expect(game.text('hint_t')).toContain('今日还可扫荡0次')
  await game.run(5 * 60_000)
  expect(game.text('hint_t')).not.toContain('扫荡')
})

test('a normal stage is swept for an item, until she has enough; a lost sweep locks nothing', async () => {
  const game = await at_map(3)
  const has = () => owned(game.visit, { type: itemtype.ITEM, id: 901 })
  // Counts from what she already owns, so the test does not depend on the bag she starts with.
  const wanted = has() + 2
  retrv('FubenProxy').set_sd_tar_info(901, wanted)
  await game.settle()
  await game.tap('way_list.0.fun_b')
  await game.settle(3000)
  // The sweep stops once the wanted number is there: 6 of the 200 stamina are gone, and no further
  // sweep is offered.
  expect([has() >= wanted, stamina(game), game.sees('again_b')]).toEqual([true, 194, false])
  await game.tap('SaoDangPop.ok_b')
  // Nothing is made of it.
  expect(game.page.sent(OZ_NETS.CS_PACK_EQUIP_HECHENG)).toEqual([])

  game.server.faults.add(OZ_NETS.CS_FUBEN_SAODANG, 'lost', 99)
  await game.touch('way_list.0.fun_b')
  // Gives the game 90 seconds to stop waiting for an answer; after that each popup must close as
  // usual.
  await game.run(90_000)
  await game.tap('AlertTip.ok_b', 'GetWayView.close_b')
  expect(game.shown).toEqual(['FubenScreen'])
})

test('the last fragments of a hero’s piece are swept; she leaves the sweep with the piece, and puts it on', async () => {
  const piece = 200606
  const fragment = 300606
  const game = await enter('old1', {
    prepare: ({ player }) => {
      profile(player).tg_stage_id = 96
      // Without a whole piece and with only 17 fragments, the sweep has to bring the rest.
      Object.assign(bag(player), { [piece]: 0, [fragment]: 17 })
    },
  })
  const heroes = () => retrv('HeroProxy').get_heroes_by_type('all')
  // Keeps each slot's index in equip_info, because items_list has the same order and is tapped by
  // it.
  const slots = () => heroes().flatMap(({ id, equip_info }) => equip_info.map((slot, place) => ({ id, slot, place })))
  // Searches anew at each call, so that after the reload it finds the slot as it is then.
  const found = () => slots().find(({ slot }) => slot.id === piece)
  await game.open('HeroTrainScreen', { id: found()?.id ?? 0 })
  await game.tap('装备', `items_list.${found()?.place}`, 'way_list.0.fun_b')
  await game.settle(5000)
  expect(game.sees('again_b')).toBe(false)
  await game.tap('SaoDangPop.ok_b', 'PRewardAlert.ok_b', 'EquipInfoPop.do_b')
  // Makes the check below rest on what the server has kept, not on what the screen still holds.
  await game.reload()
  expect(found()?.slot.etype).toBe(zhb_zht.yzhb)
})

test('what a hero’s outfit lacks is swept together at once', async () => {
  const game = await at_map(96, 10_048, 2000, 'old1')
  const heroes = () => retrv('HeroProxy').get_heroes_by_type('all')
  // A hero is short as long as at least one slot is in either of these two states.
  const short = ({ equip_info }: ReturnType<typeof heroes>[number]) =>
    equip_info.some(({ etype }) => etype === zhb_zht.clbz || etype === zhb_zht.wu)
  const id = heroes().find(short)?.id ?? 0
  await game.open('HeroTrainScreen', { id })
  retrv('FubenProxy').sweep_equips(id)
  await game.settle(6000)
  expect([game.text('SaoDangPop').includes('材料已集齐'), game.sees('again_b')]).toEqual([true, false])
  await game.tap('SaoDangPop.ok_b')
  await game.reload()
  // Only the hero who was swept for has to be off the list; others may still lack something.
  expect(
    heroes()
      .filter(short)
      .map((hero) => hero.id),
  ).not.toContain(id)
})

test('three runs of a trial take the day’s tries', async () => {
  const game = await enter('old1')
  await game.open('TMTZhanAlert', { type: 1, stage: 101, state: 3 })
  const silver = () => owned(game.visit, { type: itemtype.YINBI, id: 0 })
  const before = silver()
  // The order matters: 103 is refused as not yet passed, 101 uses up the tries, and 102 is then
  // refused although it is another stage, because the stages of a trial share their tries.
  for (const [stage, told] of [
    [103, '尚未通关'],
    [101, undefined],
    [102, '已用完'],
  ] as const) {
    Tools.cs_data({ t: OZ_NETS.CS_CHECK_FB_SAODANG, stage })
    await game.settle(2000)
    // Where no refusal is expected, the popup is read instead and has to list a third run.
    expect(told ? game.page.floats().at(-1) : game.text('SaoDangPop')).toContain(told ?? '第3次')
  }
  // 2500 for each run, and what her lion adds
  expect(game.text('SaoDangPop')).toContain('+15%')
  // 375 is 15% of 2500, so three runs bring 8625 silver.
  expect(silver() - before).toBe(3 * (2500 + 375))
})

const HOLE = 'GuideScreen.hole_r'
const stopped_after = (yd_id: number, tg_stage_id: number) =>
  enter('new1', {
    // void drops what Object.assign returns, so that prepare gives nothing back.
    prepare: ({ player }) => void Object.assign(profile(player), { guide: { yd_id, slt: 301, done: [] }, tg_stage_id }),
  })

test('the guide waits for a stage whose answer is long in coming', async () => {
  const game = await stopped_after(6, 0)
  // The server stays silent about the award, so the guide has no answer to go on.
  game.server.faults.add(OZ_NETS.CS_FUBEN_GET_AWARD, 'silent')
  await game.tap(HOLE, HOLE, HOLE)
  await game.settle(2000)
  await game.touch('AVGView.ok_b')
  await game.run(24_000)
  // 24 seconds later the guide is at row 7, the one after the saved 6, and has not run ahead of
  // the result.
  expect(retrv('GuideProxy').guide_id).toBe(7)
  await until(game, 'FightResult2View')
  await game.tap('FightResult2View.ok_b', HOLE)
  expect(game.text('FBTZhanAlert')).toContain('缺斤短两')
})

// The saved row alone does not decide where she goes on: after row 7, one stage won leads to row 8
// and two lead to row 9.
test.for([
  { after: 7, won: 1, row: 8 },
  { after: 7, won: 2, row: 9 },
  { after: 11, won: 3, row: 13 },
])('who left after row $after with $won stages won goes on in row $row', async ({ after, won, row }) => {
  const game = await stopped_after(after, won)
  await game.settle(2000)
  expect(retrv('GuideProxy').guide_id).toBe(row)
  // Going on in a later row must not leave her without a hero.
  expect(retrv('HeroProxy').get_heroes_by_type('all')).not.toEqual([])
})
