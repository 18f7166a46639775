/*
 * Plays the skin scenes against the development server: wearing, unsealing, growing, red dots and
 * the sources of a skin that is not owned. `dress` sets up the player, enters the game and stops
 * with the skin chosen but not yet worn, so each test that uses it goes on from there. Several
 * tests reload at the end and compare again, which shows that the server kept the result and that
 * it was not just changed on the screen.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { get_item_name } from '#core/tools/things'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { bag } from '#dev/server/handlers/bag'
import { hero_of, lineups } from '#dev/server/handlers/heroes'
import type { SentHero } from '#hero/state/record'

const MID = 128
const SKIN = 128001
const FRAGMENT = 49504
const THREAD = 8501
const hero = () => retrv('HeroProxy').get_hero_by_mid(MID)
const power = () => retrv('HeroProxy').teamzl
/**
 * Puts the three tracks at the same step. A test that needs them apart spreads its own fields
 * after these.
 */
const unsealed_at = (step: number) => ({
  battle_image: `|${SKIN}`,
  skin_level: { [SKIN]: step },
  skin_advance: { [SKIN]: step },
  skin_refine: { [SKIN]: step },
})

/**
 * `things` go into the bag and `fields` into the hero's record before the game is entered, so the
 * client sees them from its first data on.
 */
async function dress(things: Record<number, number> = {}, fields: Partial<SentHero> = {}) {
  const prepare = ({ player }: Visit) => {
    Object.assign(bag(player), things)
    // She is put alone into the lineup, so `power` follows what is done to her. A missing hero
    // would give the id 0 here instead of an error.
    lineups(player)[1] = [Object.assign(hero_of(player, { mid: MID }) ?? { id: 0 }, fields).id]
  }
  const game = await enter('m1', { prepare })
  await game.open('HeroTrainScreen', hero()?.id)
  await game.tap('新装', '雪夜折枝')
  return game
}

test.each([
  ['保存', SKIN],
  ['不保存', 0],
])('leaving with another skin asks first: %s', async (answer, worn) => {
  const game = await dress()
  await game.tap('back_b', answer === '保存' ? 'AlertView.ok_b' : 'AlertView.exit_b')
  expect(game.shown).toEqual(['HeroTrainScreen'])
  await game.reload()
  expect(hero()?.use_skin).toBe(worn)
})

// The first tap wears the skin. The second finds it worn and just floats a text, which is why a
// single request is counted. Going back afterwards asks nothing, since the own look is already
// saved.
test('a skin is worn and taken off again, and the one in use is not sent', async () => {
  const game = await dress()
  await game.tap('ok_b', 'ok_b')
  expect([hero()?.use_skin, game.page.sent(OZ_NETS.CS_HERO_CHANGE_SKIN).length]).toEqual([SKIN, 1])
  expect(game.page.floats()).toContain(Lang.sc030[0])
  await game.tap('萧折枝', 'ok_b', 'back_b')
  expect([hero()?.use_skin, game.shown]).toEqual([0, ['HeroTrainScreen']])
})

test.each([
  [29, '', 29],
  [31, String(SKIN), 1],
])('unsealing with %i of 30 fragments', async (has, battle_image, left) => {
  const game = await dress({ [FRAGMENT]: has })
  const before = power()
  await game.tap('jiefeng_b', 'ZhuangSuoAlert.jiefeng_b')
  // The success view opens only after the unsealing effect has played, so the test waits for it.
  await game.settle(3000)
  if (!battle_image)
    expect(game.page.floats()).toContain(`${Lang.jfcloth014}：${get_item_name(itemtype.ITEM, FRAGMENT)}`)
  expect([game.shown.at(-1), power() > before]).toEqual(
    battle_image ? ['ZhuangSuoSucc', true] : ['ZhuangSuoAlert', false],
  )
  const now = [hero()?.battle_image, get_item_num(FRAGMENT), power()]
  // Unsealing takes 30 fragments: 31 leave 1, while 29 are refused and stay as they are.
  expect(now.slice(0, 2)).toEqual([battle_image, left])
  await game.reload()
  expect([hero()?.battle_image, get_item_num(FRAGMENT), power()]).toEqual(now)
})

// From step 3, levels 4, 5 and 6 take 3, 4 and 4 fragments; advances 15, 20 and 25; refinements 20 and 25.
test.each([
  ['one level', '升级', 'ok_b', 10, 30, 'skin_level', 4, 7],
  ['levels as far as the fragments go', '升级', 'yj_b', 10, 30, 'skin_level', 5, 3],
  ["levels up to the hero's", '升级', 'yj_b', 99, 6, 'skin_level', 6, 88],
  ["no level beyond the hero's", '升级', 'ok_b', 99, 3, 'skin_level', 3, 99],
  ['advances', '进阶', 'yj_b', 59, 30, 'skin_advance', 5, 24],
  ['a refinement', '精炼', 'ok_b', 59, 30, 'skin_refine', 4, 39],
] as const)('%s', async (_, tab, button, has, level, field, step, left) => {
  // With 10 fragments, levels 4 and 5 take 3 and 4, and the 3 that are left do not pay for level
  // 6. With 59, advances 4 and 5 take 35, and the remaining 24 fall short of 25.
  const game = await dress({ [FRAGMENT]: has, [THREAD]: 500 }, { ...unsealed_at(3), level })
  const before = power()
  await game.tap('jiefeng_b', `track_list > ${tab}`, `step_ui.${button}`)
  const after = power()
  // Power has to rise exactly when a step was gained; the row at the hero's own level stays at 3
  // and expects none.
  expect([hero()?.[field][SKIN], get_item_num(FRAGMENT), after > before]).toEqual([step, left, step > 3])
  await game.reload()
  expect([hero()?.[field][SKIN], get_item_num(FRAGMENT), power()]).toEqual([step, left, after])
})

// From step 3, 14 fragments pay for a level (3) but not for an advance (15) or a refinement (20).
// A level also needs a hero above it, while advance and refinement end at step 10.
test.each([
  ['all is covered', 99, 3, 30, [true, true, true]],
  ['the fragments cover a level only', 14, 3, 30, [true, false, false]],
  ["the level is the hero's", 99, 3, 3, [false, true, true]],
  ['the last advance and refinement', 99, 10, 30, [true, false, false]],
])('red dots: %s', async (_, has, step, level, lit) => {
  await dress({ [FRAGMENT]: has, [THREAD]: 500 }, { ...unsealed_at(step), level })
  const dot = (track: string) => !!fronts.get_tishi(`bbu_battle_${hero()?.id}_scxz_${SKIN}_${track}`)
  expect(['lvup', 'advance', 'refine'].map(dot)).toEqual(lit)
})

// An empty `skin` leaves her just the own look, so the list has that card first and this skin at
// index 1. Although it is selected, going back does not ask to save.
test('a skin that she lacks stands last, cannot be unsealed and is no change', async () => {
  const game = await dress({}, { skin: '' })
  expect([game.text('skin_list.1'), game.text('ok_b')]).toEqual(['雪夜折枝', Lang.sc029])
  await game.tap('jiefeng_b')
  expect(game.page.floats().at(-1)).toBe(Lang.jfcloth006)
  await game.tap('back_b')
  expect(game.shown).toEqual(['HeroTrainScreen'])
})

// Levels 19 and 20 take 11 fragments each; the advances from 8 and 9 take 40 and 45.
test('the count tip adds up what is left of a track, and at its end nothing is offered', async () => {
  // Spread last, these override the 10 of `unsealed_at` for level and advance, so the refinement
  // alone stands at its end. The tips must then say 11 + 11 = 22 and 40 + 45 = 85.
  const steps = { skin_level: { [SKIN]: 18 }, skin_advance: { [SKIN]: 8 } }
  const game = await dress({ [FRAGMENT]: 0 }, { ...unsealed_at(10), ...steps })
  await game.tap('jiefeng_b', 'numtip_b')
  expect(game.text()).toContain('22')
  await game.tap('state_t', 'track_list > 进阶', 'numtip_b')
  expect(game.text()).toContain('85')
  await game.tap('state_t', 'track_list > 精炼')
  expect([game.text('max_t'), game.sees('step_ui.ok_b')]).toEqual([Lang.xinzh04, false])
})

// On a skin that is not owned, `ok_b` opens the list of sources instead of wearing it.
test.each([
  [134, '簪花巡城', '羁绊', 'YXDianScreen'],
  [112, '十里绣坊', '时装铺', 'XZShopMainAlert'],
])('a skin that hero %i lacks names its source and leads there', async (mid, name, source, place) => {
  const game = await enter('top1', {
    prepare: ({ player }) => Object.assign(hero_of(player, { mid }) ?? {}, { skin: '' }),
  })
  await game.open('ZhuangbanScreen', { mid })
  await game.tap(name, 'ok_b')
  expect(game.text('TuJianGetWayAlert')).toContain(source)
  await game.tap('前往')
  expect(game.shown.at(-1)).toBe(place)
})
