/*
 * Plays the feeding screens against the development server and checks levels, stock, silver and
 * power. Each test enters as 'old1' with a bag prepared beforehand, taps its way through and reads
 * the result from HeroProxy. Two of them also compare kept() before and after a reload, which
 * shows whether the state held in the client matches what a fresh login delivers. The last test
 * does so after a long run of random requests.
 */
import { expect, test } from 'vitest'
import { generator } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { bag } from '#dev/server/handlers/bag'
import { heroes as hers } from '#dev/server/handlers/heroes'
import { purse } from '#dev/server/handlers/purse'

const heroes = () => retrv('HeroProxy')
const HERO = 1
const EQUIPMENT = 2
const hero = () => heroes().heroes[HERO]
const silver = () => get_item_num(0, itemtype.YINBI)
/**
 * The things whose counts go into the snapshot; the random test also fills the bag from this list,
 * so a new kind of food belongs here to be covered by both.
 */
const THINGS = [
  50, 1033, 1034, 3080, 3084, 3374, 3375, 3378, 7713, 7714, 7731, 7732, 7733, 7734, 7735, 7736, 7737, 7738,
]
/**
 * The clone cuts the snapshot loose from the live records, which could otherwise change under it
 * and make the comparison pass for nothing. It covers the first three heroes, the same ones that
 * the random test trains.
 */
const kept = () =>
  structuredClone({
    heroes: heroes()
      .hero_arr.slice(0, 3)
      .map(({ mid, gem_title, sw_level, sw_exp, ay_level, ay_exp, fy_skill, hshi, soul_ice_frost, soul_holy }) => ({
        mid,
        gem_title,
        sw_level,
        sw_exp,
        ay_level,
        ay_exp,
        fy_skill,
        hshi,
        soul_ice_frost,
        soul_holy,
      })),
    gems: heroes().gem_info,
    things: THINGS.map((id) => get_item_num(id)),
    silver: silver(),
    power: heroes().teamzl,
  })

test('the lines beside equipment are fed, each at its price', async () => {
  const game = await enter('old1', { prepare: ({ player }) => void Object.assign(bag(player), { 7731: 12, 7732: 2 }) })
  // Power and silver are read before the feeding, since the checks below are on the difference.
  const power = heroes().teamzl
  const money = silver()
  await game.open('HeroTrainScreen', { id: HERO, tab_inx: EQUIPMENT })
  // The first tap on the feeding button comes with nothing chosen, and must only bring up the
  // toast.
  await game.tap('法力', 'watch > 升级', 'feed > 强化')
  expect(game.page.floats()).toContain('请先选择道具')
  // One gives 100 points, as many as the first level takes, at 100 silver each.
  await game.tap('item_list > 0 / 2', 'slider.plus', 'feed > 强化')
  // Experience runs on through the levels: after 100 points the line is at level 1 and still holds
  // 100, not 0. One of the two things is gone, and 100 points at 100 silver make 10,000.
  expect([hero()?.sw_level, hero()?.sw_exp, get_item_num(7732), money - silver()]).toEqual([1, 100, 1, 10_000])
  expect(heroes().teamzl).toBeGreaterThan(power)
})

test('a line that is fed leaves the other as it is, though that one is open when the answer comes', async () => {
  const game = await enter('old1', { prepare: ({ player }) => void Object.assign(bag(player), { 7732: 2 }) })
  await game.open('HeroTrainScreen', { id: HERO, tab_inx: EQUIPMENT })
  await game.tap('法力', 'watch > 升级', 'item_list > 0 / 2', 'slider.plus')
  // The fault has to be in place before the touch, so that the answer to this very request is the
  // one that comes late.
  game.server.faults.add(OZ_NETS.CS_FLQH, 'late')
  await game.touch('feed > 强化')
  // The popup of the fed line is closed while its answer is outstanding, and that of the other
  // line is opened afterwards.
  Tools.close_pop('FLSJAlert')
  await game.pass(500)
  await game.tap('shadow > 升级')
  // Both sides are checked: the fed line stands at level 1, while the open popup still names the
  // other one at level 0.
  expect([hero()?.sw_level, game.text('FLSJAlert.name_t')]).toEqual([1, `${Lang.fl17[1]}：0级`])
})

test('a title is fed to the end of its rank and advances', async () => {
  const game = await enter('old1', {
    prepare: ({ player }) => {
      Object.assign(bag(player), { 1034: 40, 7736: 10 })
      // Ten points short of level 50, which the check below puts at 1000, so a single feeding ends
      // the rank.
      Object.assign(hers(player)[0] ?? {}, { gem_title: { level: 49, exp: 990, jinjie: 1 } })
    },
  })
  const power = heroes().teamzl
  await game.open('HeroGemScreen', { mid: hero()?.mid ?? 0 })
  await game.tap('称号', 'tip_b')
  expect(game.text()).toContain('称号等级')
  await game.tap('tip_b', '一键强化', 'GemTitleYJAlert.ok_b', 'GemTitleEFAlert.ok_b')
  // One of the 40 is enough for the missing ten points. The level rises while the rank stays at 1,
  // as advancing is a step of its own.
  expect([hero()?.gem_title, get_item_num(1034)]).toEqual([{ level: 50, exp: 1000, jinjie: 1 }, 39])
  await game.tap('gate_b', 'GemTitleEFAlert.ok_b')
  // The advance takes five more of 1034, from 39 to 34, and one of 7736, from 10 to 9.
  expect([hero()?.gem_title?.jinjie, get_item_num(1034), get_item_num(7736)]).toEqual([2, 34, 9])
  expect(heroes().teamzl).toBeGreaterThan(power)
  const seen = kept()
  await game.reload()
  expect(kept()).toEqual(seen)
})

test('the one key of a title leaves the books that the next rank asks for', async () => {
  const game = await enter('old1', {
    prepare: ({ player }) => {
      // The same standing as in the test before, but with a smaller stock and another food beside
      // it, so that the one key has a choice to make.
      Object.assign(bag(player), { 1034: 20, 7735: 1, 7736: 6 })
      Object.assign(hers(player)[0] ?? {}, { gem_title: { level: 49, exp: 990, jinjie: 1 } })
    },
  })
  await game.open('HeroGemScreen', { mid: hero()?.mid ?? 0 })
  await game.tap('称号', '一键强化', 'GemTitleYJAlert.ok_b', 'GemTitleEFAlert.ok_b', 'gate_b', 'GemTitleEFAlert.ok_b')
  // Rank 2 is reached only if the advance, tapped after the one key, still finds what it costs.
  expect(hero()?.gem_title?.jinjie).toBe(2)
})

test('without silver the one key offers some, for a title as for a seal', async () => {
  const game = await enter('old1', {
    prepare: ({ player }) => {
      Object.assign(bag(player), { 50: 30, 1034: 20 })
      // There is food for both lines, so it is the 900 silver that holds the one key back.
      Object.assign(purse(player), { [itemtype.YINBI]: 900 })
    },
  })
  // Counts the notices heard since the game was entered. It is never reset, which is why the title
  // leaves it at 1 and the seal at 2.
  const offers = () => game.page.heard.filter(({ name }) => name === OZ_NOTICE.CHOOSE_CHECK).length
  await game.open('HeroGemScreen', { mid: hero()?.mid ?? 0 })
  await game.tap('称号', '一键强化')
  // The notice must come in place of the popup, so the absence of the popup is checked as well.
  expect([offers(), game.shown.includes('GemTitleYJAlert')]).toEqual([1, false])
  await game.open('HeroTrainScreen', { id: HERO, tab_inx: 4 })
  await game.tap('风印', '一键强化')
  expect([offers(), game.shown.includes('FYYJAlert')]).toEqual([2, false])
})

test('a gem is refined: sand that carries beyond its top costs no silver', async () => {
  const game = await enter('old1', { prepare: ({ player }) => void Object.assign(bag(player), { 1033: 30 }) })
  await game.open('GemJLScreen')
  // The sum over all gems spares the test from knowing which one the screen has selected.
  const refined = (): number => Object.values(heroes().gem_info).reduce((all, { refine_exp }) => all + refine_exp, 0)
  const power = heroes().teamzl
  const money = silver()
  const before = refined()
  await game.tap(...Array<string>(3).fill('slider.plus'), '精炼')
  // Three taps on plus use three of the 30 sand. They bring 30 points, ten apiece, and cost 30,000
  // silver, a thousand a point.
  expect([refined() - before, money - silver(), get_item_num(1033)]).toEqual([30, 30_000, 27])
  expect(heroes().teamzl).toBeGreaterThan(power)

  // The same among the details of a gem, which follow.
  await game.open('ZhenBaoXQianScreen')
  await game.tap('detail_b', 'tab_ui > 精炼', 'slider.plus', 'slider.plus', 'feed > 精炼')
  expect(game.text('GemXQView')).toContain('0 / 25')
})

test('after any requests, sound or not, she has what a new login brings', async () => {
  const game = await enter('old1', {
    // With 3000 of each thing, requests seldom fail for want of stock, and many of them really
    // change something.
    prepare: ({ player }) => void Object.assign(bag(player), Object.fromEntries(THINGS.map((id) => [id, 3000]))),
  })
  // A fixed seed makes the run repeat the same requests, so a failure can be reproduced.
  const next = generator(7)
  // A whole number from 0 up to, but not including, the bound: any(3) picks 0, 1 or 2, which fits
  // an array index.
  const any = (most: number): number => Math.floor(next() * most)
  for (let turn = 0; turn < 150; turn++) {
    const trained = heroes().hero_arr[any(3)]
    if (!trained) break
    // The hero is made the current one before the request goes out, so that the client and the mid
    // in the request speak of the same hero.
    heroes().set_chid(trained)
    const { mid } = trained
    // One meal in four asks for 1.5 of a thing, which is no valid count, and the others can ask
    // for 0. These are the unsound requests among the sound ones.
    const meal = (...ids: number[]): string =>
      JSON.stringify([{ item_id: ids[any(ids.length)], num: any(4) ? any(300) : 1.5 }])
    const seal = 1 + any(3)
    const gems = Object.values(heroes().gem_info)
    const gem_id = gems[any(gems.length)]?.id ?? 0
    const equip_data = { [any(2) ? 1033 : 7713]: 1 + any(20) }
    // All requests are built on every turn though one is sent, and building them draws from the
    // generator. Adding, removing or reordering an entry therefore changes the whole sequence that
    // follows.
    const asks: Request[] = [
      { t: OZ_NETS.CS_CHERO_FYUP, id: seal, soul_id: seal, items: meal(50, 3080, 7731), type: 2, mid },
      { t: OZ_NETS.CS_CHERO_FYYJUP, id: seal, soul_id: seal, items: meal(50), mid },
      { t: OZ_NETS.CS_CHERO_FYJX, soul_id: seal, mid },
      { t: OZ_NETS.CS_CHERO_HSUP, soul_beast_id: seal, items: meal(7737, 7738), mid },
      { t: OZ_NETS.CS_CHERO_HSYJUP, soul_beast_id: seal, items: meal(7738), mid },
      { t: OZ_NETS.CS_CHERO_HSJX, soul_beast_id: seal, mid },
      { t: OZ_NETS.CS_ICE_QH, soul_ice_frost_id: seal, items: meal(3378, 3080), mid },
      { t: OZ_NETS.CS_ICE_JX, soul_ice_frost_id: seal, mid },
      { t: OZ_NETS.CS_HOLY_YJQH, soul_holy_id: seal, items: meal(3084), mid },
      { t: OZ_NETS.CS_FLQH, type: 1 + any(2), cost: meal(7731, 7732, 7733, 7734), mid },
      { t: OZ_NETS.CS_GEM_TITLE_SJ, items: meal(1034, 7735), mid },
      { t: OZ_NETS.CS_GEM_TITLE_JJ, mid },
      { t: OZ_NETS.CS_GEM_JL, gem_id, equip_data: JSON.stringify(equip_data) },
    ]
    const ask = asks[any(asks.length)]
    if (ask) Tools.cs_data(ask)
    // The answer is taken in before the next turn, which picks its hero and gem from the updated
    // state.
    await game.settle()
  }
  const seen = kept()
  await game.reload()
  expect(kept()).toEqual(seen)
})
