/*
 * Plays the garden from growth to harvest, shop, dispatch, recall and hive, through taps on the
 * real views against the development server. Some tests prepare the player on the server before
 * entering; others change the client's count of an item or push in a reply, to get a state that
 * taps alone wouldn't reach. A reload in the middle checks that a result was kept and not merely
 * shown.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { working } from '#dev/palace/gardens'
import type { Visit } from '#dev/server/define'
import { garden } from '#dev/server/gardens'
import { give } from '#dev/server/give'
import { add_guest, household } from '#dev/server/household'
import { clock } from '#engine/clock'

const CROCUS = 3270
const HONEY = 3274
const HOUR = 3_600_000

// The clock is moved after the garden was seen once, and the reload makes the client fetch what
// has grown since. Four hours must bring at least 48, which is 12 an hour. Only the whole part is
// compared, since that is what a harvest adds to the bag.
test('flowers grow while the page is closed; she picks them and buys honey for the hive', async () => {
  const game = await enter('m1')
  await game.tap('后宫', '御花园')
  clock.step(4 * HOUR)
  await game.reload()
  await game.open('YHYuanScreen')
  const grown = Math.floor(retrv('YhyProxy').get_gardon_by_type(1)?.award_num ?? 0)
  expect(grown).toBeGreaterThanOrEqual(48)
  const before = Tools.get_item_num(CROCUS)
  await game.tap('building_list.0.harvest_b', 'ok_b')
  expect(Tools.get_item_num(CROCUS)).toBe(before + grown)
  const honey = Tools.get_item_num(HONEY)
  await game.tap('花坊', 'shop.list.0.buy_b', 'YHYBuyAlertView.ok_b', 'AlertView.ok_b')
  expect(Tools.get_item_num(HONEY)).toBe(honey + 1)
})

// With 125 flowers the step of ten goes beyond what she can pay, and the lack is named. Then the
// client's count drops to 0 while the popup is open, so the price has to be checked again on
// buying: the same words appear, and no question follows.
test('flowers that are spent meanwhile buy nothing', async () => {
  const game = await enter('m1', { prepare: (visit) => give(visit, item(CROCUS, 125)) })
  await game.open('YHYuanShopAlert')
  await game.tap('shop.list.0.buy_b', 'YHYBuyAlertView.right10_b')
  const lack = '海棠花不足，派遣侍君或子女即可产出'
  expect(game.page.floats()).toEqual([lack])
  // This changes the count on the client and sends nothing.
  Tools.set_item_num(CROCUS, 0)
  await game.tap('YHYBuyAlertView.left_b', 'YHYBuyAlertView.ok_b')
  expect([game.page.floats().at(-1), game.shown.at(-1)]).toEqual([lack, 'YHYuanShopAlert'])
})

test('who is sent to a building leaves the palace, and comes home through the one that she is called to', async () => {
  const game = await enter('m1', { prepare: working })
  const at_home = (name?: string) => retrv('PalaceProxy').hzs_list1.some((child) => child.name === name)
  await game.open('YHYuanScreen')
  await game.tap('building_list.0.send_b', '子女')
  // Taken before the dispatch, to make sure that somebody with a `fenghao` was at home to begin
  // with.
  const [first] = retrv('PalaceProxy').hzs_list1.filter(({ fenghao }) => fenghao)
  await game.tap('cards.paged.list.0', 'queding_b', 'AlertView.ok_b', 'ShengZhiAlert.ok_b')
  expect(retrv('YhyProxy').get_gardon_by_type(1)?.exp).toBeGreaterThan(0)
  expect(first).toBeDefined()
  // The way back leads through the building's own popup to its workers, and the recall ends in the
  // palace that she is called to.
  await game.tap('building_list.0.house_p', 'workers_b', '惊鸿', '召回', 'recall_b')
  expect([at_home('惊鸿'), game.shown.at(-1), game.sees('查看')]).toEqual([true, 'HzHudongScreen', true])
  await game.reload()
  expect(at_home('惊鸿')).toBe(true)
})

// The reply for page 2 is pushed in while page 1 is on view. It must be stored under its own
// number without replacing what is seen, and be there once she turns to it.
test('a page of workers that comes late stays behind the one that she looks at by then', async () => {
  const game = await enter('m1', { prepare: working })
  await game.open('YHYuanYzpScreen', 1)
  Tools.fresh_view({ zinv_info: [{ id: '99', name: '姗姗' }], total: 40, page: 2 }, 'YHYuanYzpScreen')
  expect([game.sees('惊鸿'), game.sees('姗姗')]).toEqual([true, false])
  await game.tap('cards.next_b')
  expect(game.sees('姗姗')).toBe(true)
})

test('a consort who is called home from a building can be looked up there', async () => {
  const prepare = ({ player }: Visit) => {
    const home = household(player)
    // `workers` is keyed by the building's id, so 1 is the building that the screen opens.
    // `buildings` in the test below counts from 0 instead.
    garden(player).workers[1]?.push(add_guest(home))
    home.consorts.pop()
  }
  const game = await enter('m1', { prepare })
  await game.open('YHYuanYzpScreen', 1)
  await game.tap('cards.paged.list.0', '召回', 'recall_b')
  expect(game.sees('查看')).toBe(true)
})

test('once those who are picked bring enough, nobody else is worth anything', async () => {
  // Level 9 with 4490 leaves so little to the next level that a single child covers it.
  const nearly = ({ player }: Visit) => Object.assign(garden(player).buildings[0] ?? {}, { level: 9, exp: 4490 })
  const game = await enter('m1', { prepare: nearly })
  await game.open('YHYuanZpAlert', 1)
  await game.tap('子女', 'cards.paged.list.0', 'AlertView.ok_b')
  expect(game.sees('经验已满')).toBe(true)
  // The second tap on the same card takes the pick back. The gain falls below the need again, and
  // the cards show their worth once more.
  await game.tap('cards.paged.list.0')
  expect(game.sees('经验已满')).toBe(false)
})

test('honey raises the hive, and the hive her heroes', async () => {
  // The hive starts just short of a level, so one feeding raises it.
  const nearly = ({ player }: Visit) => {
    garden(player).hive = 6550
  }
  const game = await enter('top1', { prepare: nearly })
  await game.open('FChaoScreen')
  const before = retrv('HeroProxy').teamzl
  const fchao_lv = retrv('YhyProxy').fchao_info?.fchao_lv ?? 0
  await game.tap('feed_b', 'YHYuanSJAlert.ok_b')
  const power = retrv('HeroProxy').teamzl
  expect([retrv('YhyProxy').fchao_info?.fchao_lv, power > before]).toEqual([fchao_lv + 1, true])
  // After the reload the power is worked out afresh from the server's data and must equal the one
  // reached by feeding.
  await game.reload()
  expect(retrv('HeroProxy').teamzl).toBe(power)
})

test('who has no honey left is led from the hive to the garden that brings it', async () => {
  const game = await enter('m1')
  await game.open('FChaoScreen')
  // Only the client is told that the honey is gone; that is enough for the tap to offer the way to
  // the garden.
  Tools.set_item_num(HONEY, 0)
  await game.tap('feed_b', '前往')
  expect(game.shown).toEqual(['YHYuanScreen'])
})
