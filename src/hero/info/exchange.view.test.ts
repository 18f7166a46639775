/*
 * Plays the calling of heroes with fragments, from the red dot and the exchange to the cases where
 * silver or fragments run short. Each test enters as m1, some with changed belongings, and then
 * checks the screens shown, the proxy or the holdings. Messages sent directly with cs_data are
 * followed by a settle, so that the answer is in before anything is read.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { bag } from '#dev/server/handlers/bag'
import { hero_of, lineups } from '#dev/server/handlers/heroes'
import { purse } from '#dev/server/handlers/purse'
import { summoning } from '#hero/state/summoning'

/** She has 45 of its fragments. */
const CALLED = 135
const FRAGMENT = 41135
/**
 * A function, so that each call reads the present amounts: first the fragments, then the silver.
 */
const holdings = () => [get_item_num(FRAGMENT), get_item_num(0, itemtype.YINBI)]

test('fragments and silver call a hero, who leaves the list and is marked new', async () => {
  const game = await enter('m1')
  const { need = 0, coin = 0 } = summoning(CALLED) ?? {}
  // The silver is noted before the exchange, to compare with what is left after it.
  const [, silver = 0] = holdings()
  expect(fronts.get_tishi('bbu_duihuan')).toBeTruthy()
  await game.tap('dock_list.1', '兑换', 'list.0', 'get_b')
  expect(game.text('AlertView')).toContain(`${coin.toLocaleString('en')}银两`)
  await game.tap('AlertView.ok_b')
  expect(game.shown).toContain('XXiuHeroAlert')
  expect(retrv('HeroProxy').get_hero_by_mid(CALLED)?.new).toBe(true)
  expect(
    retrv('HeroProxy')
      .dh_info()
      .arr?.map(({ mid }) => mid),
  ).not.toContain(CALLED)
  expect(fronts.get_tishi('bbu_duihuan')).toBeFalsy()
  expect(holdings()).toEqual([45 - need, silver - coin])
  // The same amounts are expected after a reload, which shows that the cost was kept by the server
  // and not just subtracted on the screen.
  await game.reload()
  expect(holdings()).toEqual([45 - need, silver - coin])
})

test('the dot goes out with fragments that she sells', async () => {
  const game = await enter('m1')
  // Selling 40 of the 45 leaves 5, too few for a call, so the dot must go without any screen being
  // opened.
  fronts.cs_data({ t: OZ_NETS.CS_PACK_SELL_ITEM, item_id: FRAGMENT, num: 40 })
  await game.settle()
  expect(get_item_num(FRAGMENT)).toBe(5)
  expect(fronts.get_tishi('bbu_duihuan')).toBeFalsy()
})

test('a hero may come while she is still at home', async () => {
  const game = await enter('m1')
  // The request is sent from the home screen, with neither the exchange nor the details open; the
  // announcement has to appear there as well.
  fronts.cs_data({ t: OZ_NETS.CS_CHERO_LHSDH, mid: CALLED })
  await game.settle()
  expect(game.shown).toEqual(['MainScreen', 'XXiuHeroAlert'])
})

test('without the silver she is shown where to get more, and the details stay', async () => {
  // There are fragments enough and only the silver is short, so the payment is what fails; both
  // amounts must remain untouched.
  const game = await enter('m1', { prepare: ({ player }) => Object.assign(purse(player), { [itemtype.YINBI]: 5 }) })
  await game.open('HeroInfoView', { hero: CALLED })
  await game.tap('get_b')
  expect(game.shown).toEqual(['MainScreen', 'HeroInfoView', 'GetWayView'])
  expect(holdings()).toEqual([45, 5])
})

test('a hero who is asked for stands first or opens at once; short of fragments the button leads to sources', async () => {
  // A single fragment puts the hero within reach of the list but not of a call, and the count then
  // begins with "1/".
  const game = await enter('m1', { prepare: ({ player }) => Object.assign(bag(player), { 41183: 1 }) })
  await game.open('TeamDHScreen', { hero_id: 183, back: 'MainScreen' })
  await game.tap('list.0')
  expect(game.text('hp_num_t')).toMatch(/^1\//)
  // The first tap closes the details, the second leaves the list for the screen given as `back`.
  await game.tap('HeroInfoView.back_ui.back_b', 'back_b')
  expect(game.shown).toEqual(['MainScreen'])
  // Given as a plain number, the same hero opens at once, so get_b can be tapped without choosing
  // a row.
  await game.open('TeamDHScreen', 183)
  await game.tap('get_b')
  expect(game.shown).toEqual(['TeamDHScreen', 'HeroInfoView', 'GetWayView'])
})

test.each([
  [[195, 104], '已激活'],
  [[195], '未激活'],
])('with the lineup %j a fate is told as %s', async (kinds, state) => {
  const game = await enter('m1', {
    // A lineup holds the ids of records, so each kind is looked up first; one that the player
    // lacks becomes 0.
    prepare: ({ player }) => (lineups(player)[1] = kinds.map((mid) => hero_of(player, { mid })?.id ?? 0)),
  })
  await game.open('HeroInfoView', { hero: 195 })
  await game.tap('yf_g')
  // The s flag lets the dots run across line breaks, so the parts may stand on different lines of
  // the tip.
  expect(game.text('AuraTip')).toMatch(new RegExp(`同门（${state}）.*一同上阵.*120`, 's'))
})
