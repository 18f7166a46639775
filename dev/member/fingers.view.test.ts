/*
 * Checks that quick or overlapping touches neither charge a player twice nor lose a step. Small
 * openers log a Game in through `enter`, with just the state that a screen needs, and bring that
 * screen up; `point` then finds where a finger can land. Where one finger must be down while
 * another's answer arrives, the tests drive `app.touch` themselves and let the game's time pass
 * between the steps.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { shop_type } from '#core/names/player'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import type { Point } from '#engine/display/layout'
import type { TextInput } from '#engine/text/TextInput'
import type { Visit } from '../server/define'
import { give } from '../server/give'
import { wilds } from '../server/wilds'
import { enter } from './enter'
import type { Game } from './Game'
import { reach } from './screen'

/** Three taps a second. */
const STEADY = 333

/**
 * Throws when `reach` finds no place, so that a test stops with the control's name instead of
 * touching nowhere.
 */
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

/**
 * Four are there already, so the price changes right after the first tap. The index in `prepare`
 * and the `district` that is opened must stay the same.
 */
async function to_workers(): Promise<Game> {
  // The fifth is the last one for that price.
  const prepare = ({ player }: Visit) => void Object.assign(wilds(player).districts[2] ?? {}, { human_num: 4 })
  const game = await enter('old1', { prepare })
  await game.open('HYRecruitAlert', { district: 2 })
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
  ['a worker, after whom the next one is dearer,', to_workers, 'HYRecruitAlert.one_b', OZ_NETS.CS_HY_RECRUIT],
])('%s costs no more when her finger leaves than when it came down', async (_, open, button, request) => {
  const game = await open()
  const place = point(game, button)
  game.touch_at(place)
  // Once more, with the other thumb, because nothing has happened yet: the answer comes while it is down.
  app.touch.begin(2, place.x, place.y)
  // The first tap's answer arrives here, while the second finger rests on a button whose price it
  // has changed. The release that follows must therefore send nothing, which leaves one request.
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
  // One tap before the loop and six in it make seven; a tap swallowed while the view renews itself
  // would leave fewer.
  expect(retrv('ShopProxy').fresh_num).toBe(7)
})

test('each tap on + and - is one step, however quickly two thumbs take turns', async () => {
  const game = await enter('m1')
  await game.open('BuyAlertView', { param: { item: 1001, price: 1 } })
  const count = () => Number(game.part<TextInput>('edit_et').text)
  const tap_on = async (button: string, times: number) => {
    const { x, y } = point(game, button)
    // Pointers 1 and 2 alternate, each up before the other comes down. A tap takes 80 + 70 = 150
    // ms, so seven take 1050 ms.
    for (let tap = 0; tap < times; tap++) {
      app.touch.begin(1 + (tap % 2), x, y)
      await game.pass(80)
      app.touch.end(1 + (tap % 2), x, y, clock.now())
      await game.pass(70)
    }
  }
  await tap_on('right_b', 7)
  const most = count()
  await tap_on('left_b', 4)
  // From 1, seven steps up give 8, and four down give 4. `most` has to be read before the minus
  // taps, as `count` reads the field anew.
  expect([most, count()]).toEqual([8, 4])
})
