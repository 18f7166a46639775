import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { shop_type } from '#core/names/player'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import type { Point } from '#engine/display/layout'
import { give } from '../server/give'
import { enter } from './enter'
import type { Game } from './Game'
import { reach } from './screen'

/** Three taps a second. */
const STEADY = 333

const point = (game: Game, target: string): Point => {
  const found = reach(game.part(target))
  if (!found) throw new Error(`No finger reaches ${target}`)
  return found
}

async function to_cities(): Promise<Game> {
  const game = await enter('act540', { prepare: (visit) => give(visit, [item(OZ_ITEM.shzl, 2000)]) })
  await game.settle(3000)
  await game.tap('更多', '活动', '限时', '四季城')
  await game.settle(3500)
  await game.tap('Acty533Server.ok_b')
  return game
}

async function to_selection(): Promise<Game> {
  const game = await enter('m1', { prepare: (visit) => give(visit, [item(OZ_ITEM.mslp, 20)]) })
  await game.tap('选秀')
  return game
}

async function to_shop(): Promise<Game> {
  const game = await enter('m1')
  await game.open('ShopAlert', { tab: shop_type.prop })
  return game
}

async function to_flowers(): Promise<Game> {
  const game = await enter('act199')
  await game.open('HuaKuiScreen', { net: [{ t: OZ_NETS.CS_HUAKUI_DATA }] })
  return game
}

test.each([
  ['a draw of consorts', to_selection, 'XXiuNewScreen.bar.first_b', OZ_NETS.CS_XXIU_TYPE],
  ['a refresh of the shop', to_shop, 'ShopAlert.fresh_b', OZ_NETS.CS_SHOP_FRESH],
  ['a gift to the queen of flowers', to_flowers, 'HuaKuiScreen.fans_b', OZ_NETS.CS_HUAKUI_PICK],
  ['the draw of a city', to_cities, 'Acty540Screen.daily_b', OZ_NETS.CS_ZC_DAILY_LQ],
])('%s that was free when her finger came down costs nothing when it leaves', async (_, open, button, request) => {
  const game = await open()
  const place = point(game, button)
  game.touch_at(place)
  // Once more, with the other thumb, because nothing has happened yet: the answer comes while it is down.
  app.touch.begin(2, place.x, place.y)
  await game.settle()
  app.touch.end(2, place.x, place.y, clock.now())
  await game.settle()
  expect(game.page.sent(request)).toHaveLength(1)
})

test('a finger that taps steadily on what changes by that loses no tap', async () => {
  const game = await to_shop()
  const place = point(game, 'ShopAlert.fresh_b')
  // From the second one on each has its price.
  await game.tap('ShopAlert.fresh_b')
  await game.pass(STEADY)
  for (let taps = 0; taps < 6; taps++) {
    game.touch_at(place)
    await game.pass(STEADY)
  }
  expect(retrv('ShopProxy').fresh_num).toBe(7)
})
