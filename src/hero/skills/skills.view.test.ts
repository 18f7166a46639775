/*
 * Plays the skill page through a client and a development server and checks points, advances and
 * awakening. Train prepares the player's data on the server, enters and opens the skill tab; the
 * tests then tap and read the result from the client's proxies. Several reload the game and read
 * again, which shows that the server kept the change.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { bag } from '#dev/server/handlers/bag'
import { hero_of } from '#dev/server/handlers/heroes'
import { purse } from '#dev/server/handlers/purse'
import { skill_points } from '#dev/server/handlers/skills'
import type { SentHero } from '#hero/state/record'
import { refilled } from '#hero/state/skill_rules'

/** A hero of the lineup, of level 36 and talent 3, and its first and third skill. She may hold 20 points. */
const HERO = 5
const FIRST = 12001
const THIRD = 12003

/**
 * The grown fields overwrite those of the hero, and the things set the counts in the bag. Without
 * arguments she has 20 points and no wait.
 */
async function train(grown: Partial<SentHero> = {}, things: Record<number, number> = {}, num = 20) {
  const prepare = ({ player }: Visit) => {
    Object.assign(bag(player), things)
    Object.assign(hero_of(player, { id: HERO }) ?? {}, grown)
    Object.assign(skill_points(player), { num, cold: 0 })
  }
  const game = await enter('m1', { prepare })
  await game.open('HeroTrainScreen', { id: HERO, tab_inx: 3 })
  return game
}

/**
 * These read the proxies at each call, so they give the state after the latest tap or reload.
 */
const skill = (id: number) => retrv('HeroProxy').heroes[HERO]?.skills[id]
const points = () => retrv('HeroProxy').c_skill_info?.num
const power = () => retrv('HeroProxy').teamzl
/**
 * The record holds the level one lower than the skill shows it, as JSON text: at_level(5) stores
 * 4.
 */
const at_level = (level: number, advance = 0) => ({
  skill_info: { level: JSON.stringify({ [FIRST]: level - 1 }), advance: { [FIRST]: advance } },
})
const UP = 'skill_list.0.up_b'

// The most is 10, the time 1000, and a point takes 300. A wait that ended at 400 gave points at
// 400, 700 and 1000, so 2 becomes 5 and the next is due at 1300. At 10 or more the wait is 0.
test.each([
  ['the first spent starts the wait', { num: 9, cold: 0 }, { num: 9, cold: 1300 }],
  ['those of a long sleep', { num: 2, cold: 400 }, { num: 5, cold: 1300 }],
  ['none beyond the most', { num: 9, cold: 100 }, { num: 10, cold: 0 }],
  ['bought ones stay', { num: 14, cold: 100 }, { num: 14, cold: 0 }],
])('points come back: %s', (_, before, after) => {
  expect(refilled(before, 10, 1000)).toEqual(after)
})

test('she spends her last point, buys more, and gets one back after five minutes', async () => {
  const game = await train(at_level(5), {}, 1)
  // Hides the imported purse within this test: it reads the client's silver and gold, not the
  // server's.
  const purse = () => [get_item_num(0, itemtype.YINBI), get_item_num(0, itemtype.YBAO)]
  const [silver = 0, gold = 0] = purse()
  const before = power()
  // The first tap spends the only point; the second finds none and brings up the offer to buy.
  await game.tap(UP, UP)
  expect(game.sees('技能点不足')).toBe(true)
  await game.tap('AlertView.ok_b')
  expect([skill(FIRST)?.skill_level, points(), ...purse()]).toEqual([6, 10, silver - 1000, gold - 20])
  expect(power()).toBeGreaterThan(before)
  // Just over five minutes, enough for one point and too short for two.
  await game.pass(302_000)
  expect(game.text('points_t')).toContain('11/20')
  await game.reload()
  expect([skill(FIRST)?.skill_level, points(), retrv('HeroProxy').c_skill_info?.buy]).toEqual([6, 11, 1])
})

test('who may not buy points yet is shown the rank that may', async () => {
  const game = await train()
  retrv('GameProxy').user_vip = 1
  await game.tap('buy_b', 'AlertView.ok_b')
  expect(game.text('VIPTeQuanView.level_t')).toBe('贵族2级')
})

test('without the gold for points she is led to more of it', async () => {
  const game = await train()
  // One less than the 20 gold that the points cost.
  purse(game.visit.player)[itemtype.YBAO] = 19
  await game.tap('buy_b', 'AlertView.ok_b')
  expect(game.text('AlertView')).toContain(Lang.gold_short)
})

test('manuals from the bag give ten points each, beyond the most', async () => {
  const game = await train({}, { [OZ_ITEM.wgmj]: 3 }, 15)
  await game.open('PackUseItemView', { item_id: OZ_ITEM.wgmj, has: 3, style: 'wgmj' })
  await game.tap('more_b', 'PackUseItemView.ok_b')
  // Two of the three manuals are used: 15 and twice 10 make 35. That is above the most of 20, so
  // no wait runs.
  expect([points(), get_item_num(OZ_ITEM.wgmj), retrv('HeroProxy').c_skill_info?.cold]).toEqual([35, 1, 0])
})

test('an advance and then one key take whole steps, and add to her power', async () => {
  const game = await train({}, { 963: 19 })
  const before = power()
  await game.tap('skill_list.2.detail_g', '激活', 'SkillUpAlert.ok_b')
  await game.tap('一键进阶', 'yjjj_b', 'SkillYJUpAlert.ok_b')
  // A step takes 4 times the talent's 1.2, floored.
  const state = () => [skill(THIRD)?.skill_advance, get_item_num(963), power()]
  const now = state()
  // A step costs 4, so 19 things pay for four steps, 16 in all, and leave 3. The first is taken
  // alone, the other three by one key.
  expect(now.slice(0, 2)).toEqual([4, 3])
  expect(power()).toBeGreaterThan(before)
  await game.reload()
  expect(state()).toEqual(now)
})

test('at its highest level a skill awakens, once for each advance', async () => {
  const game = await train(at_level(46, 1), { 965: 5 })
  const before = power()
  // The first tap awakens the skill; the second is refused, as its single advance is used up.
  await game.tap(UP, 'SkillUpAlert.ok_b', UP)
  expect(game.page.floats().join()).toContain('技能等级已达上限')
  const state = () => [skill(FIRST)?.skill_level, skill(FIRST)?.skill_awake, get_item_num(965), points()]
  // The level stays at 46, while one thing and one point are spent.
  expect(state()).toEqual([46, 1, 4, 19])
  expect(power()).toBeGreaterThan(before)
  await game.reload()
  expect(state()).toEqual([46, 1, 4, 19])
})
