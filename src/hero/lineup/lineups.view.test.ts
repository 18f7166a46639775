/*
 * Plays the lineup screens end to end against the development server, by tapping parts named by
 * path or by their text. A test enters as a prepared player, edits and then reads the proxies, the
 * server's records or the texts on screen. Many reload before the last check, which shows that a
 * state was really stored and not just kept on the page. The names of players such as m1, top1 and
 * old1 choose the state it starts from.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { get_hero } from '#core/battle/lookup'
import { cal_hero_prop } from '#core/battle/power/hero_attributes'
import type { TeamMap } from '#core/battle/record'
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { BATCH } from '#core/net/order'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { combat } from '#dev/server/faces'
import { bag } from '#dev/server/handlers/bag'
import { lineups, heroes as records } from '#dev/server/handlers/heroes'
import { clock } from '#engine/clock'
import type { TextInput } from '#engine/text/TextInput'
import { enemy_team, own_team } from '#stage/state/battle_setup/sides'
import { amount_text } from '#ui/cells/amounts'
import { TZDLUI } from '../common/TZDLUI'

const heroes = () => retrv('HeroProxy')
/**
 * Places count from 0. With five heroes in the lineup, the tests use 0 to 4 for those who are in
 * it and 5 onwards for those who are not.
 */
const card = (place: number): string => `HeroSelectView.hero_list.list.${place}`
const PICK = 'hero_list.3.select_b'

async function at_lineup(who = 'm1') {
  const game = await enter(who)
  await game.tap('dock_list.1')
  return game
}

test('she swaps a hero, is refused a sixth, and leaving saves once, though the answer is lost', async () => {
  const game = await at_lineup()
  const before = heroes().get_team()
  // All five places are taken here, so the sixth hero is refused with a message. Taking out card 0
  // first makes the same tap work.
  await game.tap(PICK, card(5))
  expect(game.page.floats()).toContain(Lang.h0084)
  await game.tap(card(0), card(5), 'quere_b')
  const after = heroes().get_team()
  expect(after.filter((id) => !before.includes(id))).toHaveLength(1)
  expect(game.text('zl_t')).toBe(amount_text(heroes().teamzl))
  // The page already has the new lineup while the server still has the old one, because only
  // leaving saves it.
  expect(lineups(game.visit.player)[1]).toEqual(before)
  // The server does its work but its answer never arrives. The reload below shows that the lineup
  // was stored all the same.
  game.server.faults.add(BATCH, 'silent')
  await game.tap('back_b')
  // Once for the edit, once for its save.
  expect(game.page.bodies('CHECK_TEAM')).toEqual([1, 1])
  await game.reload()
  expect(heroes().get_team()).toEqual(after)
})

test('the last hero stays, a change is dropped only after a question, and nothing is saved then', async () => {
  const game = await at_lineup()
  const before = heroes().get_team()
  // Four of the five can be taken out; the fifth tap meets the refusal.
  await game.tap(PICK, ...[0, 1, 2, 3, 4].map(card))
  expect(game.page.floats()).toContain(Lang.h0087)
  await game.tap('HeroSelectView.close_b', 'AlertView.ok_b', 'back_b')
  expect(heroes().get_team()).toEqual(before)
  // Closing throws the edit away before it reaches the proxy, so there is neither a notice nor
  // anything to save on the way out.
  expect(game.page.bodies('CHECK_TEAM')).toEqual([])
})

test('a lineup that the server refuses gives way to the one that it has', async () => {
  const game = await at_lineup()
  const before = heroes().get_team()
  // Sets the same hero twice straight in the proxy, which gives the server a lineup to refuse when
  // the screen is left.
  heroes().check_team(1, [1, 1])
  await game.tap('back_b')
  expect(heroes().get_team()).toEqual(before)
})

test('the list is narrowed by type and by name', async () => {
  const game = await at_lineup()
  await game.tap('一览', '英雄类型', '守护', 'ShaiXuanAlert.ok_b')
  const guards = game.text('HeroSelectView.hero_list')
  await game.tap('全部英雄')
  expect(guards).toContain('+')
  expect(game.text('HeroSelectView.hero_list')).not.toBe(guards)
  await game.tap('名称搜索')
  await game.type('search_t', 'x无此人')
  // The field drops the Latin letter and keeps the Chinese ones, and the search then finds nobody.
  expect(game.part<TextInput>('search_t').text).toBe('无此人')
  await game.tap('start_b')
  expect(game.sees(Lang.pack3)).toBe(true)
})

test('a substitute is kept, and has to be released before she fights herself', async () => {
  const game = await at_lineup('top1')
  await game.open('HeroDZView', { mid: 183, team_id: 1 })
  await game.tap('paged.list.0', 'pick_b')
  await game.reload()
  // The record of substitutes goes from the replaced hero's kind to the substitute's kind, so her
  // id has to be looked up.
  const substitute = heroes().get_hero_by_mid(heroes().get_team_dz(1)[183] ?? 0)
  // Choosing the substitute brings up a question, and the tap on its text agrees to release her.
  // Only then can she join the lineup herself.
  await game.tap('dock_list.1', PICK, card(0), card(5), Lang.dz19, 'quere_b')
  expect(heroes().get_team_dz(1)).toEqual({})
  expect(heroes().get_team()).toContain(substitute?.id)
})

test('a lineup that she never set has the main heroes, a substitute and speeds of its own', async () => {
  const game = await enter('top1')
  const team_id = lingyao_team.fwp
  const main = heroes().get_team()
  await game.tap('京城', 'pssbsidestory', '迟到的史书', 'AVGView.ok_b', 'tz_b', 'ActyJMWJQueenAlert.hero_list.0')
  // With the answer held back, the two touches below fall on a button whose request is still open.
  // One message in the end means that the second touch did nothing more.
  game.server.faults.add(OZ_NETS.CS_TEAM_DZ, 'silent')
  await game.tap('paged.list.0')
  await game.touch('pick_b')
  await game.touch('pick_b')
  await game.settle()
  const [[replaced, substitute] = []] = Object.entries(heroes().get_team_dz(team_id))
  expect(game.page.floats()).toEqual([`${get_hero(substitute ?? 0)?.hero_name}${Lang.dz13}`])
  await game.tap('bar.list > 攻速', 'minus', 'save_b', 'AlertView2.ok_b')
  await game.reload()
  // Moving one slider saves a share for each main hero, not just for the one who was moved.
  expect(Object.keys(heroes().get_team_speed(team_id))).toEqual(main.map(String))
  // The fight is the real proof: as many heroes as in the main lineup, with the substitute in and
  // the replaced hero out.
  await game.tap('京城', 'pssbsidestory', '迟到的史书', 'tz_b', 'quere_b')
  const fighting = Object.values(retrv('FubenProxy').loadinfo?.hero_data?.[1] ?? {}).map(({ mid }) => mid)
  expect(fighting).toHaveLength(main.length)
  expect(fighting).toContain(substitute)
  expect(fighting).not.toContain(Number(replaced))
})

test('she holds a hero back and trains: both are kept, and the training counts in battle', async () => {
  const game = await at_lineup('old1')
  // Worked out anew on each call from the proxy's present hero, so it can be compared before and
  // after training.
  const speed = (): number => {
    const hero = heroes().heroes[1]
    return (hero && cal_hero_prop(hero, { mode: battle_mode.tower, iscal: true })?.AttactSpeed) ?? 0
  }
  const held = heroes().hero_arr.find(({ mid }) => get_hero(mid)?.hero_name === '霍照野')?.id ?? 0
  const slow = speed()
  const exp = heroes().user_speed_exp
  const feathers = Tools.get_item_num(997)
  // Two taps on plus feed two of the item. Its count falls by 2 and the experience rises by 400,
  // so each is worth 200.
  await game.tap('攻速', '攻速修炼', 'item_list.2', 'plus', 'plus', 'feed_ui.ok_b')
  expect(Tools.get_item_num(997)).toBe(feathers - 2)
  await game.tap('TZSpeedView.type_list > 出手顺序', '霍照野 > minus', 'save_b', 'AlertView2.ok_b')
  await game.reload()
  // One step of the slider is a tenth of a percent, hence 99.9, while hero 1 keeps her full 100.
  expect(heroes().get_team_speed(1)).toMatchObject({ 1: 100, [held]: 99.9 })
  expect([heroes().user_speed_level, heroes().user_speed_exp]).toEqual([13, exp + 400])
  expect(speed()).toBeGreaterThan(slow)
})

test('whoever leaves the lineup takes her red dots along, and who joins has hers at once', async () => {
  const game = await enter('m1', {
    // The stock is put into the bag before the page starts, so the red dots are lit from the first
    // look.
    prepare: ({ player }) => {
      for (const { mid } of records(player)) bag(player)[41_000 + mid] = 500
    },
  })
  // Only dots that are on and whose key begins with bbu_b are counted.
  const lit = () => [...retrv('DataProxy').tishi_data].flatMap(([key, on]) => (on > 0 && /^bbu_b/.test(key) ? key : []))
  const [, , , , leaving] = heroes().get_chuzhan_team()
  expect(lit()).toContain(`bbu_battle_${leaving}_star`)
  await game.tap('dock_list.1', PICK, card(0), card(1), card(5), card(6), 'quere_b', 'back_b')
  const seen = lit().sort()
  for (const id of heroes().get_team()) expect(seen).toContain(`bbu_battle_${id}_star`)
  await game.settle(2000)
  await game.reload()
  // A reload builds the dots from nothing, so equal lists mean that the swap neither left old ones
  // behind nor missed new ones.
  expect(lit().sort()).toEqual(seen)
})

test('potions outlast a reload; cancelling one takes its own row', async () => {
  const game = await enter('m1')
  for (const item_id of [992, 991]) {
    Tools.cs_data({ t: OZ_NETS.CS_YAO_USE, item_id })
    await game.settle(2000)
  }
  await game.reload()
  await game.tap('dock_list.1', 'buff_g', Lang.fightbuff03, 'AlertView.ok_b')
  expect([game.sees('【铁骨丸】'), game.sees('【破军丸】')]).toEqual([true, false])
  await game.reload()
  // The cancelled potion was of type 1; only type 2 is left on the server as well.
  expect(heroes().addition_stuff.map(({ type }) => type)).toEqual([2])
})

test('a potion from the bag strengthens her in battle, also as an opponent, until it ends', async () => {
  const game = await enter('m1')
  const attack = (side: { heroes: TeamMap }): number => Number(Object.values(side.heroes)[0]?.AD)
  // The same hero is taken once from the player's own side and once as others would meet her,
  // built from the server's record.
  const attacks = () =>
    [own_team(battle_mode.fuben), enemy_team(combat(game.visit.player), battle_mode.jjc)].map(attack)
  const sober = attacks()
  const power = heroes().teamzl
  await game.open('PackageScreen')
  await game.tap('破军丸', '使用', 'AlertView.ok_b')
  // The potion adds a tenth on both sides, while the power shown for the lineup leaves it out.
  expect(attacks().map((now, side) => (now / (sober[side] ?? 0)).toFixed(1))).toEqual(['1.1', '1.1'])
  expect(heroes().teamzl).toBe(power)
  await game.open('TeamScreen')
  expect(game.text('buff_t')).toBe('')
  // An hour passes and the potion is over. The row of buffs has emptied itself, so the tap on it
  // opens no tip.
  clock.step(3_600_000)
  expect(attacks()).toEqual(sober)
  await game.tap('buff_g')
  expect([game.text('buff_t'), game.shown]).toEqual([Lang.h0235, ['TeamScreen']])
})

test('her heroes have the same numbers as an opponent, with a substitute and one who is held back', async () => {
  const game = await at_lineup('top1')
  await game.tap('攻速', '殷却红 > minus', 'save_b', 'AlertView2.ok_b')
  await game.open('HeroDZView', { mid: 183, team_id: 1 })
  await game.tap('paged.list.0', 'pick_b')
  const numbers = (side: { heroes: TeamMap }) =>
    Object.fromEntries(
      Object.values(side.heroes).map(({ mid, HP, AD, AD_Armor, AttactSpeed }) => [
        mid,
        [HP, AD, AD_Armor, AttactSpeed],
      ]),
    )
  // Hero 183 is missing because her substitute fights for her. Comparing by kind then makes the
  // two sides match whatever the order of their places.
  const own = numbers(own_team(battle_mode.jjc))
  expect(own).not.toHaveProperty('183')
  expect(numbers(enemy_team(combat(game.visit.player), battle_mode.jjc))).toEqual(own)
})

test('three quick taps on the power name the hero who has left since her best', async () => {
  const game = await at_lineup()
  await game.settle(4000)
  await game.tap(PICK, card(0), 'quere_b', 'zl_p', 'zl_p')
  // Longer than the 6 seconds in which taps are counted, so the next tap is a first one again and
  // only the two after it make three.
  await game.settle(7000)
  await game.tap('zl_p')
  expect(game.text()).not.toContain(Lang.attr21)
  await game.tap('zl_p', 'zl_p')
  expect(game.text()).toContain(Lang.attr21)
})

test('an edit is saved on the way to the page of a hero', async () => {
  const game = await at_lineup()
  await game.tap(PICK, card(0), 'quere_b', 'hero_list.4.figure_p')
  expect(game.shown).toContain('HeroFunScreen')
  // One of five was taken out, and the server has four although the back button was never used.
  expect(lineups(game.visit.player)[1]).toHaveLength(4)
})

test('the tool bar opens the speeds of its own lineup', async () => {
  const game = await at_lineup('old1')
  heroes().set_team([3], 11)
  // The bar is placed on the main lineup's screen but told to serve team 11. The share must land
  // there and leave team 1 without any.
  const bar = game.part('field_g').addChild(new TZDLUI())
  bar.set_team_info({ team_id: 11 })
  await game.settle()
  await game.tap('TZDLUI.list > 攻速', 'minus', 'save_b', 'AlertView2.ok_b')
  expect([heroes().get_team_speed(11), heroes().get_team_speed(1)]).toEqual([{ 3: 99.9 }, {}])
})

test.each<[string, Record<string, string>]>([
  [
    '英雄',
    {
      兑换: 'TeamDHScreen',
      修习: 'HeroXiuxiScreen',
      重生: 'HeroBornScreen',
      阵法: 'ZhenFaScreen',
      合击: 'HJEquipScreen',
      神器: 'ShenQiScreen',
    },
  ],
  [
    '灵妖',
    {
      捉妖: 'ZhuoYaoMainScreen',
      炼化: 'LYaoLHScreen',
      淬炼: 'LYaoCLScreen',
      修习: 'LYaoXiuXiScreen',
      融合: 'LYaoMixScreen',
      重生: 'HeroBornScreen',
      果实: 'GuoShiScreen',
    },
  ],
])('each tool of %s leads to its scene, and that back to the same tools', async (tab, scenes) => {
  const game = await at_lineup('old1')
  await game.tap(tab)
  // The tab is tapped once before the loop. Finding the next tool after each return therefore
  // shows that the screen comes back on the same tab.
  for (const [tool, scene] of Object.entries(scenes)) {
    await game.tap(tool)
    expect(game.shown).toEqual([scene])
    await game.tap('back_b')
  }
})
