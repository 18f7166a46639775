/*
 * Checks the ranking screens of the seasons against the development server: likes, the way back to
 * a tab, the list opened first, the separation of two seasons and the prize by mail. Each test
 * enters as a prepared member and then taps as a player would, or sends a request where no button
 * is needed.
 */
import { expect, test } from 'vitest'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { find } from '#dev/member/screen'
import { act_run, set_phase } from '#dev/server/calendar'
import { season_scores } from '#dev/server/season_boards'
import type { TabUI } from '#ui/controls/TabUI'
import { arena_act } from '../state/arena_acts'
import { season } from '../state/seasons'

test('each list of a season takes three hearts a day, until the season ends', async () => {
  const game = await enter('act177')
  await game.open('XLPHScreen')
  // It looks the season up at each call, so the same function serves before and after the reload.
  const likes = () => [season(arena_act.asura).user_rank[0]?.like_num, season(arena_act.asura).gh_rank[0]?.like_num]
  const [player, guild] = likes().map(Number)
  await game.tap(...Array.from({ length: 4 }, () => 'first > like_b'))
  expect(game.page.floats().slice(-4)).toEqual([Lang.xscb18, Lang.xscb18, Lang.xscb18, Lang.xscb14])
  await game.tap('家族排行', 'first > like_b')
  await game.reload()
  await game.open('XLPHScreen')
  // The fourth like for a player was refused and adds nothing, and the guild list has its own
  // count. Reading after a reload shows that the server kept the likes.
  expect(likes()).toEqual([Number(player) + 3, Number(guild) + 1])

  set_phase(game.visit.player, arena_act.asura, 'over', game.visit.now)
  Tools.cs_data({ t: OZ_NETS.CS_ASURA_DIANZAN, act_id: arena_act.asura, type: 3, target_id: 9001, id: 9001 })
  await game.settle()
  expect(game.page.floats().at(-1)).toBe(Lang.xscb16)
})

test.each([
  ['act189', 'JJCKuaFu4PVEScreen', '化灵对决'],
  ['act273', 'XBSScreen', '考核'],
] as const)('%s: back from the ranking of %s she goes on with %s', async (who, scene, tab) => {
  // A popup may lie over the scene at first or after a change of tab; it is closed only when more
  // than one view is shown.
  const game = await enter(who)
  const pass_greeting = async () => {
    if (game.shown.length > 1) fronts.close_pop()
    await game.settle()
  }
  await game.open(scene)
  await pass_greeting()
  await game.tap(tab)
  await pass_greeting()
  const chosen = () => (find('tab_ui')[0] as TabUI).selectedIndex
  const left = chosen()
  await game.tap('排行', 'back_b')
  // The tab must be other than the first, or a screen that simply starts anew would pass as well.
  expect([game.shown, left > 0, chosen()]).toEqual([[scene], true, left])
})

test('the whole ranking opens on the list that she is looking at', async () => {
  const game = await enter('act273')
  await game.open('XBSKHPHShowScreen')
  await game.tap('十面开花', '查看排行')
  // Index 1 is the second list, so an alert that opened on its first list would fail.
  expect((find('XBSKHRankAlert.tab_ui')[0] as TabUI).selectedIndex).toBe(1)
})

test('two seasons that share a question keep their rankings apart', async () => {
  const game = await enter('act177-189')
  await game.open('JJCKuaFu4PHScreen')
  // Only raids has been opened, so its rows must not turn up under asura.
  expect([season(arena_act.raids).user_rank.length > 3, season(arena_act.asura).user_rank]).toEqual([true, []])
})

test('a place in a season is paid by mail after its end, once', async () => {
  const game = await enter('act148')
  const { visit } = game
  const run = act_run(visit, arena_act.palaces)
  // The high score puts her first, which the text of the mail below relies on.
  if (run) season_scores(run).user_rank = 99_999
  await game.open('JJCKuaFuPHScreen')
  expect(season(arena_act.palaces).own_rank_info.rank).toBe(1)
  set_phase(visit.player, arena_act.palaces, 'over', visit.now)
  for (let login = 0; login < 2; login++) {
    await game.reload()
    // The global match counts every such mail, so a second payment at the second login would give
    // two and fail.
    expect(JSON.stringify(game.visit.player.corners.mail).match(/您在跨服竞技中名列第1/g)).toHaveLength(1)
  }
})
