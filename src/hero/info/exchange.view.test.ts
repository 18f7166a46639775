import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { purse } from '#dev/server/handlers/purse'
import { summoning } from '#hero/state/summoning'

/** She has 45 of its fragments. */
const [CALLED, FRAGMENT] = [135, 41135]
const holdings = () => [get_item_num(FRAGMENT), get_item_num(0, itemtype.YINBI)]

test('fragments and silver call a hero, who leaves the list and is marked new', async () => {
  const game = await enter('m1')
  const [{ need = 0, coin = 0 } = {}, [, silver = 0]] = [summoning(CALLED), holdings()]
  expect(fronts.get_tishi('bbu_duihuan')).toBeTruthy()
  await game.open('TeamDHScreen')
  await game.tap('list.0', 'get_b')
  expect(game.text('AlertView')).toContain(`${coin}银两`)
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
  await game.reload()
  expect(holdings()).toEqual([45 - need, silver - coin])
})

test('without the silver nothing is taken and the details stay', async () => {
  const game = await enter('m1', { prepare: ({ player }) => Object.assign(purse(player), { [itemtype.YINBI]: 5 }) })
  await game.open('HeroInfoView', { hero: CALLED })
  await game.tap('get_b', 'AlertView.ok_b')
  expect(game.page.floats()).toContain('银两不足')
  expect(game.shown).toContain('HeroInfoView')
  expect(holdings()).toEqual([45, 5])
})
