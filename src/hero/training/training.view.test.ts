/*
 * Plays the training screen from tap to reload against the dev server. The tests prepare a
 * member's bag and hero, tap through the screen, then compare the client's proxies with the
 * expected numbers. Most reload afterwards, so that what the client worked out by itself is also
 * held against what the server kept. Later tests cover the ways into and out of the screen, and
 * the last hands made-up answers straight to the hero proxy.
 */
import { expect, test } from 'vitest'
import { facade } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { bag } from '#dev/server/handlers/bag'
import { hero_of } from '#dev/server/handlers/heroes'
import type { TabBar } from '#engine/kit/TabBar'
import type { SentHero } from '#hero/state/record'

/** The hero who lags: level 32, quality 7, with three open slots whose pieces are in the bag. */
const PUPIL = 2
/**
 * Spread before a case's own counts, so that these four hold nothing except what the case names.
 */
const NO_FEEDS = { 901: 0, 902: 0, 903: 0, 904: 0 }

/**
 * Counts replace what the member's bag held instead of adding to it, so a 0 empties an item. The
 * hero's fields are likewise laid over the prepared record; if the member lacks the pupil, they
 * land in a throwaway object and have no effect.
 */
async function train(things: Record<number, number>, hero: Partial<SentHero> = {}, tab_inx = 0, who = 'm1') {
  const prepare = ({ player }: Visit) => {
    Object.assign(bag(player), things)
    Object.assign(hero_of(player, { id: PUPIL }) ?? {}, hero)
  }
  const game = await enter(who, { prepare })
  await game.open('HeroTrainScreen', { id: PUPIL, tab_inx })
  return game
}

/**
 * Functions, since the values are read again after each tap and each reload; a constant would keep
 * the state of the first reading.
 */
const pupil = () => retrv('HeroProxy').heroes[PUPIL]
const power = () => retrv('HeroProxy').teamzl

/**
 * The returned array is live: it fills as notices arrive. It therefore has to be called before the
 * taps that cause them.
 */
function listen(...names: string[]): unknown[] {
  const heard: unknown[] = []
  facade.registerMediator({
    listNotificationInterests: () => names,
    handleNotification: ({ body }) => heard.push(body),
  })
  return heard
}

// Level 10 is reached with 2675 experience, 11 with 3422, 12 with 4287.
test.each([
  ['a level that she picks', { 902: 9 }, ['ok1_b', 'HeroSJConfirmAlert.ok_b'], { level: 11, exp: 3675 }, 7],
  ['as far as the items go', { 902: 4 }, ['ok_b'], { level: 12, exp: 4675 }, 0],
  ['less than a level, after a question', { 902: 1 }, ['ok_b', 'AlertView.ok_b'], { level: 10, exp: 3175 }, 0],
])('a hero is fed: %s', async (_, feeds, taps, after, left) => {
  // In these cases one 902 is worth 500 experience. Two of nine give 2675 + 1000 = 3675, which is
  // past 3422 and so level 11, with seven left. Four give 4675, past 4287 and so level 12. One
  // gives 3175, which falls short of 3422, so the level stays at 10.
  const game = await train({ ...NO_FEEDS, ...feeds }, { level: 10, exp: 2675 })
  const before = power()
  const tasks = listen(OZ_NOTICE.WEEKLYTASK_FINISH)
  await game.tap(...taps)
  // One notice is expected even when no level is gained; it then carries an add of 0.
  expect(tasks).toMatchObject([{ add: after.level - 10 }])
  // Power has to rise with a level and must not rise with experience alone.
  expect([power() > before, get_item_num(902)]).toEqual([after.level > 10, left])
  expect(game.text('head')).toContain(`${after.level}级`)
  await game.reload()
  expect([pupil(), get_item_num(902)]).toMatchObject([after, left])
})

test('no hero outgrows the empress', async () => {
  const game = await train({ 904: 999 })
  await game.tap('ok_b')
  // The question is not certain to come here, so it is answered only if it is on show.
  if (game.shown.includes('AlertView')) await game.tap('AlertView.ok_b')
  await game.tap('ok_b')
  expect(pupil()?.level).toBe(retrv('GameProxy').user_lv)
  // The second tap on the button must end in a toast, without a second request.
  expect(game.page.sent(OZ_NETS.CS_HERO_UPLV)).toHaveLength(1)
  expect([game.text('cap_t'), game.page.floats().at(-1)]).toEqual([Lang.h0230, Lang.ly011])
})

test('an exceed level makes her stronger, also after a reload', async () => {
  const game = await train({ ...NO_FEEDS, 904: 5 }, {}, 0, 'top1')
  const before = power()
  await game.tap('ok1_b', 'CYSJConfirmAlert.ok_b')
  const after = power()
  await game.reload()
  // Two of the five items are spent on the one level, which leaves three.
  expect([pupil(), get_item_num(904)]).toMatchObject([{ exceed_level: 1, exceed_exp: 20_000 }, 3])
  // Power after the reload must equal the power before it, not merely exceed the old one;
  // otherwise the client would have added the level differently from a fresh start.
  expect([after > before, power()]).toEqual([true, after])
})

/** ms in which the flash of an advance has played. */
const FLASH = 3000

test('she wears the pieces and advances: a refusal leaves her free, and each step makes her stronger', async () => {
  const game = await train({ 200501: 1, 200504: 1 }, {}, 2)
  // The record that the dev server keeps, not the client's copy. Changing it later lets the two
  // disagree on purpose.
  const kept = hero_of(game.visit.player, { id: PUPIL }) ?? {}
  const powers = [power()]
  // Taps, waits until the flash is over and notes the power. The refused advance below does not go
  // through it, as it adds no power to compare.
  const step = async (...taps: string[]) => {
    await game.tap(...taps)
    await game.settle(FLASH)
    powers.push(power())
  }
  await step('一键装备')
  // Only the server's record drops to 30, so the client still offers the advance and the server
  // turns it down. Once the level is 32 again, the same button must work.
  Object.assign(kept, { level: 30 })
  await game.tap('jinjie_btn')
  await game.settle(FLASH)
  expect(pupil()?.quality).toBe(7)
  Object.assign(kept, { level: 32 })
  await step('fun_list > 升级', 'fun_list > 装备', 'jinjie_btn')
  await step('继续', '一键装备')
  // The starting power and three steps make four values. The set proves that no two are equal,
  // which the comparison with the sorted list would let pass.
  expect(new Set(powers).size).toBe(4)
  expect(powers).toEqual(powers.toSorted((one, other) => one - other))
  await game.reload()
  expect(pupil()?.equip.toSorted()).toEqual([200405, 200406, 200407, 200408, 200501, 200504])
  expect([pupil()?.quality, get_item_num(200406)]).toEqual([8, 0])
})

test('an advance that is never answered leaves her free to try again', async () => {
  const game = await train({ 200501: 1, 200504: 1 }, {}, 2)
  // Registered before the advance, as the notice has to be heard both when the wait begins (true)
  // and when it is given up (false).
  const waits = listen(OZ_NOTICE.HERO_JINJIE_EF)
  await game.tap('一键装备')
  game.server.faults.add(OZ_NETS.CS_HERO_UPPZ, 'lost', 3)
  await game.tap('jinjie_btn')
  await game.settle(FLASH)
  expect([waits, pupil()?.quality]).toEqual([[true, false], 7])
  // The alert about the lost answer is closed first, then the same button is tapped again, now
  // with an answer.
  await game.tap('AlertTip > 确定', 'jinjie_btn')
  await game.settle(FLASH)
  expect(pupil()?.quality).toBe(8)
})

test('one key advances as far as the level allows and pieces can be made', async () => {
  // Quality 10 wants two new pieces, each made of 20 fragments; quality 11 is left at level 51.
  const equip = [200501, 200504, 200505, 200506, 200507, 200508]
  const things = { 300601: 20, 300604: 25, 200605: 1, 200606: 1, 200607: 1, 200608: 1 }
  const game = await train(things, { level: 46, quality: 9, equip }, 2)
  const before = power()
  await game.tap('一键进阶', 'HeroYJJJAlert.ok_b')
  await game.settle(FLASH)
  expect(game.text('HPLevelUpSucceedPop')).toContain('紫品+4')
  // 20 of the 25 fragments 300604 go into the piece, so 5 remain. The finished 200605 stays in the
  // bag, since the advance stops at quality 11.
  expect([power() > before, get_item_num(300604), get_item_num(200605)]).toEqual([true, 5, 1])
  await game.reload()
  expect([pupil()?.quality, get_item_num(300604)]).toEqual([11, 5])
})

test('she walks down a recipe and back, and the parts are made on the way', async () => {
  const game = await train({ 300701: 40, 300601: 21, 200501: 2 })
  await game.open('EquipHechengAlert', 200701)
  await game.tap('EquipHechengAlert.part_list.1')
  expect(game.text('EquipHechengAlert.piece')).toContain('凤尾长戟')
  await game.tap('上一层')
  // The cost belongs to the outer recipe again, which shows that the way back restored it.
  expect(game.text('EquipHechengAlert.cost_t')).toContain('100,000')
  await game.tap('craft_b')
  expect(game.shown).not.toContain('EquipHechengAlert')
  // One tap pays for the whole tree: all 40 of 300701, 20 of the 21 of 300601 and both 200501 are
  // gone, and one 200701 is there.
  expect([200701, 300701, 300601, 200501].map((id) => get_item_num(id))).toEqual([1, 0, 1, 0])
})

test('universal fragments become a piece while they last', async () => {
  const game = await train({ [OZ_ITEM.wnsp]: 15 })
  await game.open('ZBZhuanhuaAlert', { item_id: 200601 })
  await game.tap('convert_b', 'convert_b')
  // A conversion takes 10. The first leaves 15 - 10 = 5, so the second is refused and changes
  // nothing.
  expect(game.page.floats()).toContain('万能铁屑不足')
  expect([get_item_num(OZ_ITEM.wnsp), get_item_num(200601)]).toEqual([5, 1])
})

test('a piece that is made or converted from its slot is offered to be worn', async () => {
  // The zeros make sure that neither piece is in the bag. The first slot can then be filled only
  // by crafting from 20 fragments, the second by converting 10 universal ones.
  const things = { 300601: 20, 300604: 1, 200601: 0, 200604: 0, [OZ_ITEM.wnsp]: 10 }
  const game = await train(things, { level: 46, quality: 10, equip: [] }, 2)
  await game.tap('items_list.0', 'craft_b', 'PRewardAlert.ok_b', 'do_b')
  await game.tap('items_list.1', '碎片转换', 'convert_b', 'PRewardAlert.ok_b', 'do_b')
  // The list of screens matters too: the popups must all have closed after the piece was put on.
  expect([pupil()?.equip, game.shown]).toEqual([[200601, 200604], ['HeroTrainScreen']])
})

test('the page and the training screen keep the hero whom she has chosen', async () => {
  const game = await enter('m1')
  await game.tap('英雄', '贺铁衣')
  const head = () => game.text('head')
  await game.tap('hero_list.0')
  const first = head()
  await game.tap('mn_rect')
  expect([game.shown, head()]).toEqual([['HeroTrainScreen'], first])
  await game.tap('left_p')
  expect(head()).not.toBe(first)
  await game.tap('right_p', 'back_b')
  expect([game.shown, head()]).toEqual([['HeroFunScreen'], first])
  await game.tap('back_b')
  expect(game.shown).toEqual(['TeamScreen'])
})

test('from a scene beside it she comes back to the hero and the tab that she left', async () => {
  const game = await enter('top1')
  await game.open('HeroTrainScreen', { tab_inx: 0 })
  // Moves away from the first hero and the opening tab, so that a return to the defaults could not
  // pass for a return to where she was.
  await game.tap('right_p', 'fun_list.3')
  const left = [game.text('head'), game.part<TabBar>('fun_list').selectedIndex]
  // Each entry is one path of taps that leads out of the training screen. The joined path labels
  // the failure, as all of them run in one test.
  const ways = [['觉醒'], ['新装'], ['化身'], ['宝石', '查看'], ['宝石', '升华'], ['宝石', '合成'], ['共鸣', '英雄']]
  for (const way of ways) {
    await game.tap(...way)
    expect(game.shown, way.join()).not.toContain('HeroTrainScreen')
    await game.tap('back_ui.back_b')
    expect([game.text('head'), game.part<TabBar>('fun_list').selectedIndex], way.join()).toEqual(left)
  }
  // The hero whom she chooses on the page meanwhile is the one to whose training she comes back.
  await game.tap('back_b', 'hero_list.4')
  const other = game.text('head')
  await game.tap('新装', 'back_b')
  expect([game.shown, game.text('head')]).toEqual([['HeroTrainScreen'], other])
})

test('her red dot follows the bag, and answers for an unknown hero or level change nothing', async () => {
  // Without these three pieces in the bag the dot must be dark; one of them is enough to light it.
  await train({ 200406: 0, 200407: 0, 200408: 0 })
  const heroes = retrv('HeroProxy')
  const dot = () => !!retrv('DataProxy').get_tishi(`bbu_battle_${PUPIL}_equip`)
  const unlit = dot()
  retrv('PackProxy').set_item_num(200407, 1)
  expect([unlit, dot()]).toEqual([false, true])

  // A snapshot of all heroes and of the item that the answers claim was spent, so that a partly
  // applied answer shows as well.
  const state = () => JSON.stringify([heroes.heroes, get_item_num(901)])
  const before = state()
  const spent = [{ type: 4, id: 901, shuliang: 1 }]
  // The answers in turn name an unknown hero, an impossible level, an unknown hero for the exceed
  // level, and no hero at all. Each also reports a spent 901, which must not be taken off either.
  heroes.chero_uplv_cb({ state: 3, hero_info: { id: 999, level: 33, exp: 1 }, xiaohao: spent })
  heroes.chero_uplv_cb({ state: 3, hero_info: { id: PUPIL, level: 999, exp: 1 }, xiaohao: spent })
  heroes.chero_upcylv_cb({ state: 1, mid: 999, exceed_level: 1, exceed_exp: 1, use_item: spent })
  heroes.chero_uppz_cb({ state: 3, hero_info: { quality: 8, level: 1, exp: 0 }, need: { 901: 1 }, equip: [] })
  expect(state()).toBe(before)
})
