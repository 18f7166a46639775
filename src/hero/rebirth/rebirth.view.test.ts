/*
 * Plays rebirth and keepsake transfer through the screen against the dev server, with heroes and
 * bags prepared per test. The refund tests compare the stock before and after with the costs noted
 * above them. Others check the refusals and the rules for pairing two heroes. Several reload at
 * the end, to show that the result is held by the server too.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { Lang } from '#core/tables/Lang'
import { stand_in } from '#core/testing'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { bag } from '#dev/server/handlers/bag'
import { hero_of, lineups } from '#dev/server/handlers/heroes'
import { keepsakes } from '#dev/server/keepsakes'
import { by_rules } from '#dev/server/rows'
import { advanced } from '#hero/state/outfit'
import type { SentHero } from '#hero/state/record'

const heroes = () => retrv('HeroProxy')
const gold = () => get_item_num(0, itemtype.YBAO)
const charms = () => get_item_num(OZ_ITEM.csfs)

/** That hero fights alone, so it is the first to pick. */
async function pick(mid: number, fields: Partial<SentHero>, things: Record<number, number> = {}) {
  const prepare = ({ player }: Visit) => {
    Object.assign(bag(player), things)
    // A line-up of one makes this hero the first entry of the selection list, which the taps below
    // rely on.
    lineups(player)[1] = [Object.assign(hero_of(player, { mid }) ?? { id: 0 }, fields).id]
  }
  const game = await enter('m1', { prepare })
  await game.tap('dock_list.1', '重生', 'unit_ui', 'hero_list.list.0')
  return game
}

const GROWN = { level: 10, exp: 2675, talent_star: 0, skill_info: {}, star: 5 }

// Levels take 20 gold or one charm and stars 50 or two; skills and talent stars, which it lacks, nothing.
test.each([
  ['below talent 4 in gold', 120, [70, 0]],
  ['from talent 4 in charms', 128, [0, 3]],
])('two groups are reset and paid %s', async (_, mid, paid) => {
  // The items to be returned start at 0, so what is counted later is the refund itself.
  const game = await pick(mid, GROWN, { [OZ_ITEM.csfs]: 9, 901: 0, 902: 0, 903: 0, 904: 0 })
  const had = gold()
  const quality = heroes().get_hero_by_mid(mid)?.quality
  // The equipment group is tapped twice and so ends up unticked, which leaves levels and stars: 20
  // + 50 = 70 gold, or 1 + 2 = 3 charms.
  await game.tap('等级技能', '装备封印', '星级天赋', '装备封印', 'ok_b', 'AlertView.ok_b')
  const now = () => {
    const { level, exp, star = 0, quality } = heroes().get_hero_by_mid(mid) ?? {}
    const feeds = [901, 902, 903].map((id) => get_item_num(id))
    return { level, exp, lower: star < 5, quality, paid: [had - gold(), 9 - charms()], feeds, power: heroes().teamzl }
  }
  const after = now()
  expect(after).toMatchObject({ level: 1, exp: 0, lower: true, quality, paid, feeds: [1, 1, 1] })
  await game.reload()
  expect(now()).toEqual(after)
})

// Stars 3 and 4 took 120 fragments and 110000 silver, a talent star 2 slips and 40000, two skill levels 600.
test('stars and skills come back, and a skill alone is progress', async () => {
  const fields = { exp: 0, star: 4, talent_star: 1, skill_info: { level: '{"12801":2}' } }
  const game = await pick(128, fields, { [OZ_ITEM.csfs]: 9, 41128: 0, 952: 0 })
  const silver = get_item_num(0, itemtype.YINBI)
  await game.tap('等级技能', '星级天赋', 'ok_b', 'AlertView.ok_b')
  // The silver is 110000 for the stars, 40000 for the talent star and 600 for the skill levels.
  expect([get_item_num(41128), get_item_num(952), get_item_num(0, itemtype.YINBI) - silver]).toEqual([120, 2, 150_600])
  // Five of the nine charms are spent, and the skill is back at its first level.
  expect([charms(), heroes().get_hero_by_mid(128)?.skills[12801]?.skill_level]).toEqual([4, 1])
})

// The first quality took six pieces. The second shares four of them, and took two.
test('equipment comes back: each piece that it put on, once', async () => {
  // The worn pieces are worked out by the game's own rules, so they fit the quality that the hero
  // is given next.
  const { equip } = by_rules(() => advanced({ mid: 120, level: 10, quality: 2, equip: [] }, 3))
  const game = await pick(120, { quality: 3, equip })
  // Adds up the whole bag, so a piece returned twice would show whichever piece it was.
  const count = () => Object.values(bag(game.visit.player)).reduce((all, num) => all + num)
  const before = count()
  await game.tap('装备封印', 'ok_b', 'AlertView.ok_b')
  // Six pieces from the first quality and the two new ones from the second; the four shared pieces
  // are not counted again.
  expect([count() - before, heroes().get_hero_by_mid(120)?.quality]).toEqual([6 + 2, 1])
})

// A seal with 1650 points took 1350 at 500 silver, an awakening, and 300 at 600; 300 points of watch took 100 each.
// Nine words took 4500 each, the next stage 15000, and the first level there 600.
test('seals, watch and words come back with what they cost', async () => {
  const grown = { quality: 1, equip: [], sw_level: 2, sw_exp: 300, battle_soul: { 1: '11|1650|1' } }
  const words = { jiuzi_advance: 1, nine_word: [2, 0, 0, 0, 0, 0, 0, 0, 0] }
  const game = await pick(120, { ...grown, ...words })
  const owned = () => [50, 3080, 7732, 81_411, 81_410, 41_120].map((id) => get_item_num(id))
  const silver = () => get_item_num(0, itemtype.YINBI)
  const had = owned()
  const money = silver()
  await game.tap('装备封印', '九字真言', 'ok_b', 'AlertView.ok_b')
  expect(owned().map((num, place) => num - (had[place] ?? 0))).toEqual([165, 4, 3, 135 + 2, 5, 36])
  // In order: 1350 points at 500, the awakening, 300 points at 600, 300 points of watch at 100,
  // nine words at 4500, the next stage and its first level; 981100 in all.
  expect(silver() - money).toBe(675_000 + 40_000 + 180_000 + 30_000 + 9 * 4500 + 15_000 + 600)
  const left = () => {
    const { fy_skill, sw_exp, nine_word } = heroes().get_hero_by_mid(120) ?? {}
    return [fy_skill?.[1]?.jindu, sw_exp, nine_word?.[0], owned(), silver(), heroes().teamzl]
  }
  const after = left()
  // The first three values are the progress itself, which must be gone; stock and power are
  // compared again after the reload.
  expect(after.slice(0, 3)).toEqual([0, 0, 0])
  await game.reload()
  expect(left()).toEqual(after)
})

test.each([
  ['nothing ticked', ['ok_b'], '请先选择重生项目'],
  ['a group without progress', ['星耀'], '该项尚未养成，无需重生'],
  ['too few charms', ['星级天赋', 'ok_b'], '轮回符不足'],
])('refused: %s', async (_, taps, text) => {
  // One charm is enough to reach the price check but not for the stars, which take two.
  const game = await pick(128, GROWN, { [OZ_ITEM.csfs]: 1 })
  // Group names are looked for within the option list, while the button is tapped by its own name.
  await game.tap(...taps.map((tap) => (tap === 'ok_b' ? tap : `option_list > ${tap}`)))
  expect([game.page.floats().at(-1), game.shown]).toEqual([text, ['HeroBornScreen']])
})

test.each([
  ['both untouched', 1, 1, 'zs12'],
  ['of different stars', 2, 3, 'zs13'],
  ['alike', 2, 2, undefined],
] as const)('keepsakes that are %s', async (_, first, second, refusal) => {
  const game = await enter('top1')
  await game.open('HeroBornScreen', { type: 1 })
  const giver = heroes().get_heroes_by_search(undefined, undefined, 2)[0]?.mid
  stand_in('XinWuProxy', {
    // The giver gets the first star count and all other heroes the second, so the case does not
    // depend on who is picked to receive. With no experience, one star each counts as untouched.
    get_hero_xinwu_info: (mid: number) => ({ id: mid, exp: 0, star: mid === giver ? first : second }),
  })
  await game.tap('信物转移', 'from_ui', 'hero_list.list.0', 'to_ui', 'hero_list.list.0', '信物等级', 'ok_b')
  // A refused option stays unticked, so the button adds a message of its own; the reason is
  // therefore looked for among all messages, not at the end.
  if (refusal) expect(game.page.floats()).toContain(Lang[refusal])
  expect(game.shown.at(-1)).toBe(refusal ? 'HeroBornScreen' : 'AlertView')
})

test('two heroes exchange the levels of their keepsakes, for once', async () => {
  const pair = [128, 129]
  const game = await enter('top1', {
    prepare({ player }) {
      lineups(player)[1] = pair.map((mid) => hero_of(player, { mid })?.id ?? 0)
      const [own, other] = pair.map((mid) => keepsakes(player).find(({ hero_id }) => hero_id === mid))
      // Equal stars are a condition of the exchange, and level 1 on the other side makes the swap
      // visible.
      if (own && other) Object.assign(other, { star: own.star, level: 1, exp: 0 })
      bag(player)[OZ_ITEM.csfs] = 4
    },
  })
  const levels = () => pair.map((mid) => retrv('XinWuProxy').get_hero_xinwu_info(mid)?.level)
  const before = levels()
  expect(before[0]).not.toBe(before[1])
  await game.tap('dock_list.1', '重生', '信物转移', 'from_ui', 'hero_list.list.0', 'to_ui', 'hero_list.list.0')
  await game.tap('信物等级', 'HeroBornScreen.ok_b')
  await game.touch('AlertView.ok_b')
  await game.settle()
  // Three of the four charms are spent and the two levels have changed places.
  expect([game.shown.at(-1), charms(), levels()]).toEqual(['HeroZSAlert', 1, before.toReversed()])
  await game.tap('HeroZSAlert.ok_b', 'HeroBornScreen.ok_b')
  // Both places were emptied by the exchange, so pressing the button again asks for two heroes and
  // repeats nothing.
  expect(game.page.floats().at(-1)).toBe(Lang.zs07)
  await game.reload()
  expect([charms(), levels()]).toEqual([1, before.toReversed()])
})

test('nothing goes without a hero; a giver of another talent sends the receiver away', async () => {
  const game = await enter('top1')
  await game.tap('dock_list.1', '重生', 'option_list > 星级天赋', 'ok_b', '信物转移', 'to_ui')
  const choose = Lang.heroborn12.replace('{0}', Lang.h0101)
  // The group and the button both ask for a hero, and the receiver's place asks for the giver
  // first.
  expect(game.page.floats().slice(-3)).toEqual([choose, choose, Lang.zs08])
  await game.tap('from_ui', 'hero_list.list.0', 'to_ui', 'hero_list.list.0')
  // Puts another giver in the source slot directly, as the selection window would; its different
  // talent drops the receiver, and the button then finds the pair incomplete.
  fronts.fresh_view({ id: heroes().get_hero_by_mid(128)?.id ?? 0, zstype: 1 }, 'HeroBornScreen')
  await game.tap('ok_b')
  expect(game.page.floats().at(-1)).toBe(Lang.zs07)
})
