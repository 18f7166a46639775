/*
 * Plays the ways of getting clothes through the real screens: making, exchanging, customizing and
 * drawing. The tests enter as the member `m1` or `old1`, seed the player's stock where a case
 * depends on it, and walk by taps on part names or shown labels. What they expect is then read
 * from the proxies, the shown text or the requests sent. Two of them also reload and compare
 * again, so that state held only by the running client can't satisfy them.
 */
import { expect, onTestFinished, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { scene_type } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { power } from '#dev/server/faces'
import { bag } from '#dev/server/handlers/bag'
import { clothes_of, wardrobe as wardrobe_of } from '#dev/server/handlers/wardrobe'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Button } from '#engine/kit/Button'
import { find_dot } from '#ui/buttons/red_dot'
import type { TabUI } from '#ui/controls/TabUI'
import { pool_kind } from '../state/pool_rules'

const TICKET = 1048
const WISHED_SUIT = 6
const wardrobe = () => retrv('ClothesProxy')

test('she makes a cloth, and raises the suit that it completes for battle', async () => {
  const game = await enter('m1', {
    prepare: ({ player }) => Object.assign(bag(player), { 967: 40, 970: 40, 1049: 40 }),
  })
  await game.tap('更多', '霓裳', '制衣局 > round_b', '首饰', 'make_b')
  expect(wardrobe().get_cloth_detail(3003)).toBeDefined()
  await game.tap('back_b', '定制 > round_b', 'use_b', 'grow_b', 'ok_b', 'close_b')
  // A function, because the same pair is read once before and once after the reload.
  const now = () => [wardrobe().zd_cloth?.level, retrv('HeroProxy').teamzl]
  const after = now()
  expect(after).toEqual([2, power(game.visit.player)])
  await game.reload()
  expect(now()).toEqual(after)
})

test('she reads what she has too little of before she exchanges it for a cloth', async () => {
  const game = await enter('m1', { prepare: ({ player }) => Object.assign(bag(player), { 1049: 35 }) })
  await game.open('PickDH')
  await game.tap('岁岁髻 > buy_b')
  // She holds 35 and the price is 80: the alert names both numbers, and the test stops before
  // confirming.
  expect(game.text('AlertView')).toContain('是否花费寻衣锦×80，兑换岁岁髻？\n当前只有寻衣锦×35。')
})

test('the way to the custom draw ends on its tab', async () => {
  const game = await enter('old1')
  Tools.jump(scene_type.pickcloth_dz)
  await game.settle()
  expect([game.shown, game.part<TabUI>('tab_ui').type]).toEqual([['PickScreen'], pool_kind.custom])
})

test('custom suits call her until one is in battle', async () => {
  // With these counts at zero, a dot can't be owed to a stock of the three items.
  const nothing = { [OZ_ITEM.xyjin]: 0, [OZ_ITEM.yztp]: 0, [OZ_ITEM.hyjs]: 0 }
  const game = await enter('m1', { prepare: ({ player }) => Object.assign(bag(player), nothing) })
  await game.open('ClothesCustomizeScreen')
  // A dot counts wherever it hangs below the node; a node without one gives false and the search
  // goes on in its children.
  const lit = (node: DisplayNode): boolean => !!find_dot(node)?.visible || node.children.some(lit)
  const called = lit(game.part('tab_ui'))
  await game.tap('use_b')
  expect([called, lit(game.part('tab_ui'))]).toEqual([true, false])
})

test('a cloth can be made as soon as its materials are there', async () => {
  const game = await enter('m1')
  await game.open('FuZhuangZhiZuoScreen')
  await game.tap('首饰')
  const refused = async (count: number) => {
    // The three materials get the same count, and the screen must settle before the button's state
    // is read.
    for (const id of [967, 970, 1049]) retrv('PackProxy').set_item_num(id, count)
    await game.settle()
    return game.part<Button>('make_b').dimmed
  }
  // The awaits run from left to right, so the button is seen refused at 0 first and then open at
  // 99, on the same screen.
  expect([await refused(0), await refused(99)]).toEqual([true, false])
})

test('she wishes, draws ten and ten more, and exchanges a cloth', async () => {
  const game = await enter('m1', {
    prepare({ player }) {
      Object.assign(bag(player), { [TICKET]: 25, 1049: 100 })
      // No draw shall complete the suit that she wishes for: she would be shown it first.
      const [, ...suit] = clothes_of(WISHED_SUIT)
      const own = wardrobe_of(player)
      // The first cloth of the suit is skipped by the destructuring above and stays if she has it;
      // the others are taken from her.
      own.clothes = own.clothes.filter(({ cloth_id }) => !suit.includes(cloth_id))
    },
  })
  // Tickets left and draws made today: a draw of ten must move the two by ten in opposite
  // directions.
  const drawn = () => [get_item_num(TICKET), wardrobe().clothes_pool(1).today_pick_num]
  await game.tap('更多', '霓裳', '霓裳阁 > round_b', 'right_b', 'wish_b', 'PickPool.left_b')
  expect(game.sees('该套装已集齐')).toBe(true)
  // The first cloth that she lacks is chosen already.
  await game.tap('PickPool.right_b', 'PickPool.wish_b', 'AlertView.ok_b', 'close_b')
  expect(game.text('PickScreen.wish_b')).toContain('步摇星')
  await game.tap('main_b', 'PickRes.chest')
  // From 25 tickets ten are gone, which leaves 15; the second ten below leave 5 and bring the day
  // to 20.
  expect(drawn()).toEqual([15, 10])
  await game.tap('PickRes.bg_rect', 'PickRes.ok_b')
  expect(drawn()).toEqual([5, 20])
  await game.tap('PickRes.bg_rect', 'PickRes.exit_b')
  // Unless all were clothes that she had.
  if (game.sees('ClothStarAddTiShiAlert')) await game.tap('ClothStarAddTiShiAlert.ok_b')
  // The 100 of item 1049 given at the start cover the price of 80.
  await game.tap('swap_b', '岁岁髻 > buy_b', 'AlertView.ok_b')
  expect(wardrobe().get_cloth_detail(1350)).toBeDefined()
  await game.reload()
  expect([get_item_num(TICKET), !!wardrobe().get_cloth_detail(1350)]).toEqual([5, true])
})

test('the screen counts the draws of a day; from a result she asks for more, and the server says whether she gets it', async () => {
  const game = await enter('m1', { prepare: ({ player }) => Object.assign(bag(player), { [TICKET]: 30 }) })
  const asked = () => game.page.sent(OZ_NETS.CS_CLOTH_PICK_BUY).length
  await game.open('PickScreen')
  const pools = ApiTool.getAPI('CLOTHPOOL')
  // Registered before the table is replaced, so the former rows come back even when an expectation
  // fails.
  onTestFinished(() => set_table('CLOTHPOOL', pools))
  set_table(
    'CLOTHPOOL',
    pools.map((pool) => ({ ...pool, limit_num: 1 })),
  )
  await game.tap('main_b')
  // With a limit of 1 the ten draws are refused by the screen itself: a float appears and no
  // request leaves.
  expect([asked(), game.page.floats().at(-1)]).toEqual([0, Lang.pick024])
  await game.tap('first_b', 'AlertView.ok_b', 'PickRes.chest', 'PickRes.bg_rect', 'PickRes.ok_b', 'AlertView.ok_b')
  // One request from `first_b` and one from the result, although the limit of 1 is reached by
  // then.
  expect(asked()).toBe(2)
})
