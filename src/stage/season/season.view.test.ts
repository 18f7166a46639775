/*
 * Plays the season's arena as different members and checks both what is on the screen and what the
 * proxies hold. in_arena enters the game and opens the arena; until lets time pass until a view
 * appears. Battles, suits, masks, the daily renewal, hearts and the ways in and out each have a
 * test.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { TOWER_SEASON } from '../state/season_rules'

const tower = () => retrv('PickStarProxy')

/**
 * Waits at most 200 steps of 1000, then asserts that the target is there. A view that does not
 * come thus fails here under its own name, not at some later tap.
 */
async function until(game: Game, target: string): Promise<void> {
  for (let turn = 0; turn < 200 && !game.sees(target); turn++) await game.pass(1000)
  expect(game.sees(target), target).toBe(true)
  await game.settle(500)
}

async function in_arena(who: string): Promise<Game> {
  const game = await enter(who)
  await game.open('PickStarScreen', { jingji: 1 })
  return game
}

test('three battles a list: they bring points, stay in the log and can be seen again', async () => {
  const game = await in_arena('old1')
  // Places count from 0. Place 2 is left out, so a rival who has not been fought remains for the
  // refused challenge below.
  for (const place of [0, 1, 3]) {
    await game.tap(`rival_list.${place} > 挑战`)
    await until(game, 'FightResult2View.ok_b')
    await game.tap('FightResult2View.ok_b')
    await game.settle(2000)
  }
  const { jj_pvp_cishu, jj_pvp_personData } = tower()
  // Entries 3 and 4 add up to the battles fought, however they ended.
  expect(jj_pvp_cishu[3] + jj_pvp_cishu[4]).toBe(3)
  await game.tap('rival_list.2 > 挑战')
  // With no battles left, the row's refusal gives this text instead of starting a fight.
  expect(game.page.floats().at(-1)).toBe(Lang.kfjjc327)
  await game.reload()
  await game.open('PickStarScreen', { jingji: 1 })
  // The expected values were read before the reload, so the tallies and the points have to survive
  // it.
  expect([tower().jj_pvp_cishu, tower().jj_pvp_personData]).toEqual([jj_pvp_cishu, jj_pvp_personData])

  await game.tap('战报')
  expect(tower().tower_pvp_log).toHaveLength(3)
  await game.tap('1分钟前 > tx_ui')
  expect(game.shown).toContain('PickStarDetailAlert')
  // The log still lies under the detail alert, so once that is closed the same entry can be tapped
  // again, this time on huifang_b.
  await game.tap('PickStarDetailAlert.close_b', '1分钟前 > huifang_b')
  await until(game, 'FightResult2View.ok_b')

  await game.tap('FightResult2View.ok_b', 'PickStarJJLogAlert.back_b', 'fresh_b')
  // The tap on fresh_b has just opened the question, so there are still 0 battles; they become 3
  // after the confirmation.
  expect(tower().battles_left).toBe(0)
  await game.tap('AlertView > 确定')
  expect(tower().battles_left).toBe(3)
})

test('opponents stand in the suits that they wear, unless they hide', async () => {
  // The first and third rivals wear the same suit and differ just in id and bx_level; the second
  // has no suit at all.
  const rival = { to_id: 9, state: 0, name: '对手', gh_name: '', sid: 1, zhanli: 5, level: 60, clothes: [], avatar: 1 }
  const suited = { ...rival, suit_id: 1006, space_weapon: { weapon_id: 101, star: 2 } }
  const pvp_inf = [
    { ...suited, id: 1, bx_level: 1 },
    { ...rival, id: 2, bx_level: 2 },
    { ...suited, id: 3, bx_level: 5 },
  ]
  const game = await enter('old1', { answers: { CS_TOWER_JJ_MAIN: { state: 5, activityStatus: 1, pvp_inf } } })
  await game.open('PickStarScreen', { jingji: 1 })
  const seen = (part: string) => pvp_inf.map((_, place) => game.sees(`rival_list.${place}.${part}`))
  // Each row holds one flag per place. Just the first rival stands in her suit; the second has
  // none and the third hides hers, so both appear as a figure.
  expect([seen('suit_g'), seen('figure')]).toEqual([
    [true, false, false],
    [false, true, true],
  ])
})

test('while a masked opponent shows herself nobody else can be challenged', async () => {
  const game = await in_arena('old1')
  await game.touch('rival_list.3 > 挑战')
  // The first touch has led to hold, which turns off touchChildren, so the second touch must find
  // nothing to land on.
  await expect(game.touch('rival_list.0 > 挑战')).rejects.toThrow('No finger')
  // The rival at place 3 has the pvp_id 4, so the fight that opened is against the one touched
  // first.
  expect([game.shown.at(-1), retrv('FubenProxy').pvp_id]).toEqual(['FightView', 4])
})

test('dawn brings new battles to the open arena', async () => {
  // The clock starts one minute before 21:00 UTC, and the run of 120,000 ms below carries it past
  // the renewal.
  const game = await enter('old1', { epoch: Date.UTC(2026, 11, 22, 20, 59) })
  await game.open('PickStarScreen', { jingji: 1 })
  // Results are sent directly, without playing the fights. Lost battles use up the list as well,
  // so 0 are left after three.
  for (const pvp_id of [1, 2, 3])
    Tools.cs_data({ t: OZ_NETS.CS_TOWER_JJ_FIGHTJS, pvp_id, sl: 'fail', detail: '', skip: true })
  await game.settle()
  expect(tower().battles_left).toBe(0)
  await game.run(120_000)
  await game.settle()
  expect(tower().battles_left).toBe(3)
})

test('after the season its best get three hearts a day', async () => {
  const game = await in_arena('act537_over')
  const [best] = tower().jj_user_rank ?? []
  // Four taps for three hearts: the first three float xscb18 and the last one xscb14.
  for (let turn = 0; turn < 4; turn++) {
    await game.tap(`${best?.name} > like_b`)
    await game.settle(1000)
  }
  expect(game.page.floats().slice(-4)).toEqual([Lang.xscb18, Lang.xscb18, Lang.xscb18, Lang.xscb14])
  await game.reload()
  await game.open('PickStarScreen', { jingji: 1 })
  // The fourth tap must not count: a like_num of 10 would have to be 13 after the reload, not 14.
  expect(tower().jj_user_rank?.[0]?.like_num).toBe(Number(best?.like_num) + 3)
})

test('she comes to the arena from the city, where the best of the last season are seen as they are dressed, and back', async () => {
  const game = await enter('act537_off')
  await game.open('JingChengScreen')
  await game.tap('摘星楼', 'PickStarHeroSelect.quere_b', 'AlertView.ok_b')
  await game.settle(3000)
  await game.tap('摘星竞技')
  // A place counts as dressed when its clothes are neither missing nor empty.
  const dressed = () => (retrv('UnionProxy').mingrent[TOWER_SEASON] ?? []).map(({ clothes }) => !!clothes?.length)
  await game.tap('next_b', 'next_b', 'next_b')
  // The first place and three taps on next_b make four places seen. Those have their clothes,
  // while the fifth is still without.
  expect(dressed().slice(0, 5)).toEqual([true, true, true, true, false])
  await game.tap('摘星楼', 'back_b')
  expect(game.shown).toEqual(['JingChengScreen'])
})

test('who comes home after the season sees its podium, which leads there', async () => {
  const game = await enter('act537_over', { greeted: true })
  // Other alerts may greet her first, so up to five are closed until the podium is among the views
  // shown.
  for (let turn = 0; turn < 5 && !game.shown.includes('PickStarJingJiDLAlert'); turn++) await game.tap('close_b')
  await game.tap('PickStarJingJiDLAlert.ok_b')
  expect(game.text()).toContain(tower().jj_user_rank?.[0]?.name)
  expect(game.shown[0]).toBe('PickStarScreen')
})

test("back from a player's page she stands before the arena again", async () => {
  const game = await in_arena('old1')
  // The player's page takes the place of arena and ranking in shown. back_b brings the ranking
  // back too, which is why it has to be closed before the rivals are checked.
  await game.tap('排行', '寒鸦渡 > tx_ui')
  expect(game.shown).toEqual(['OtherScreen'])
  await game.tap('back_b', 'PickStarJJRankAlert.close_b')
  expect(game.sees('rival_list')).toBe(true)
})
