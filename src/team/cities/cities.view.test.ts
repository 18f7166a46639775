/*
 * Plays through the city event in a running game: building and raising a house, raising one whose
 * table is unknown, and exchanging for a flower and planting it. to_cities does the common start,
 * giving 60 of each material, walking through the menus and closing the opening popup. The tests
 * then tap by name and compare what the proxies hold.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { give } from '#dev/server/give'

const MATERIALS = [OZ_ITEM.ylsn, OZ_ITEM.shtz, OZ_ITEM.sqzz, OZ_ITEM.cmhl]
const ROAD = 103
const PATH = 403
const SPRING = 1
const FLOWERS = 4

const cities = () => retrv('HeroProxy').city_data

async function to_cities(foreign_tables = false): Promise<Game> {
  const game = await enter('act540', {
    foreign_tables,
    prepare: (visit) =>
      give(
        visit,
        MATERIALS.map((id) => item(id, 60)),
      ),
  })
  await game.settle(3000)
  await game.tap('更多', '活动', '限时', '四季城')
  await game.settle(3500)
  await game.tap('Acty533Server.ok_b')
  return game
}

test('a house grows where she taps a free lot, and its city makes her heroes stronger for good', async () => {
  const game = await to_cities()
  await game.tap('春水城')
  // Both values are taken before building, as the later checks compare with them.
  const energy = get_item_num(OZ_ITEM.shzl)
  const power = retrv('HeroProxy').teamzl
  await game.tap(`build${ROAD}`)
  await game.settle(1500)
  expect([cities()[SPRING]?.[ROAD]?.level, get_item_num(OZ_ITEM.shzl)]).toEqual([1, energy - 10])
  // Two confirmations raise the new house from level 1 to 3, which the text below has to show.
  await game.tap(`build${ROAD}`, 'step_ui.ok_b', 'step_ui.ok_b')
  expect(game.text()).toContain('3级')
  expect(retrv('HeroProxy').teamzl).toBeGreaterThan(power)
  const seen = [cities(), retrv('HeroProxy').teamzl, get_item_num(OZ_ITEM.shzl)]
  // After a reload the state comes from the server again, so equal values prove that it was kept
  // there and not just on the screen.
  await game.reload()
  expect([cities(), retrv('HeroProxy').teamzl, get_item_num(OZ_ITEM.shzl)]).toEqual(seen)
})

test('a house of whose levels no table tells is not full: she is asked before she raises it at an unknown price', async () => {
  const game = await to_cities(true)
  await game.tap('春水城', `build${ROAD}`)
  await game.settle(1500)
  await game.tap(`build${ROAD}`, 'step_ui.ok_b')
  // The first tap has only opened the question; the level must still be 1 until AlertView is
  // confirmed.
  expect(cities()[SPRING]?.[ROAD]?.level).toBe(1)
  await game.tap('AlertView.ok_b')
  expect(cities()[SPRING]?.[ROAD]?.level).toBe(2)
})

test('a flower is exchanged for, planted, and counts as new once', async () => {
  const game = await to_cities()
  await game.tap('花径 > 建造')
  await game.settle(2500)
  expect(cities()[FLOWERS]?.[PATH]?.level).toBe(1)
  // The seed is bought first, since planting needs one in the bag; the popups are closed so that
  // the lot can be tapped.
  await game.tap('兑换', '迎春花种 > 兑换', 'AlertView > 确定', 'PRewardAlert.ok_b', 'Acty540DHView.close_b')
  await game.tap(`build${PATH}`, '种下')
  expect(cities()[FLOWERS]?.[PATH]?.flower).toBe(89_331)
  // The whole array is compared, so a flower entered twice would fail here.
  expect(retrv('Acty533Proxy').flower_arr).toEqual([89_331])
})
