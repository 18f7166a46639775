/*
 * Plays the wish events through their screens, with the member's incense set beforehand where
 * draws need it. Most checks compare the proxy's state or the item count before and after, and a
 * reload shows whether the server kept the same. The pack test changes a shared table and puts it
 * back. The last tests cover events that are over or not yet begun, and tasks that lead elsewhere.
 */
import { expect, onTestFinished, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import type { ShopUI } from '#ui/trade/ShopUI'

const INCENSE = 3060
const DAILY_PACK = 3024
/**
 * Three taps for each of five pools. The same button text serves every round, as a pool that has
 * its choice no longer offers it.
 */
const CHOOSE = [0, 1, 2, 3, 4].flatMap(() => ['自选', 'Acty146SelRender', 'Acty146Sel.pick_b'])
const with_incense = (num: number) => ({ prepare: (visit: Visit) => void give(visit, item(INCENSE, num)) })
const wishes = () => retrv('Acty146Proxy')

test('she chooses her prizes, draws ten and opens a box, and finds it all again', async () => {
  const game = await enter('act146', with_incense(20))
  await game.tap('更多', '活动', '限时', '一炷心愿', '十次')
  // The first try is made with nothing chosen and must be refused, so before still counts the full
  // incense.
  expect(game.page.floats().at(-1)).toBe('请先在各奖池中选择心愿奖励')
  const before = get_item_num(INCENSE)
  await game.tap(...CHOOSE, '十次')
  await game.settle(5000)
  await game.tap('XXiuResAlert.exit_b')
  // Ten draws bring 100 points for 10 incense, 10 points each.
  expect([wishes().point, wishes().baodi <= 100, before - get_item_num(INCENSE)]).toEqual([100, true, 10])
  fronts.cs_data({ t: OZ_NETS.CS_146_BOX, act_id: wishes().act_id, wish_id: 301 })
  await game.rest()
  // A function, because it must read the proxy anew after the reload; kept holds the values from
  // before.
  const state = () => [wishes().point, wishes().pick_num, wishes().box_lq, wishes().pick_pool, get_item_num(INCENSE)]
  const kept = state()
  await game.reload()
  // The reload closes the screens, so she goes into the event again before the states are
  // compared.
  await game.tap('更多', '活动', '限时', '一炷心愿')
  expect(state()).toEqual(kept)
})

test('what she lacks for a draw is offered up to her limit', async () => {
  const game = await enter('act161', with_incense(0))
  await game.open('ActyScreen', { act_id: 161 })
  await game.tap('萤火问愿', ...CHOOSE)
  // Read before the draw, so that the text is compared with the limit she had when she asked.
  const { pick_cap } = wishes()
  await game.tap('百次')
  expect([game.shown.at(-1), game.text('BuyAlertView').includes(String(pick_cap))]).toEqual(['BuyAlertView', true])
})

test('packs stand as in their table, but daily ones with a weight first; wares by the kind of their price', async () => {
  const packs = ApiTool.getAPI('ACTY146_LIBAO')
  // Runs even if an expectation fails, so the changed table can't leak into other tests.
  onTestFinished(() => set_table('ACTY146_LIBAO', packs))
  const game = await enter('act222')
  const listed = (): number[] => game.part<ShopUI>('shop').list.data.map((row) => (row as { id: number }).id)
  await game.open('Acty146Libao', { act_id: 146 })
  await game.tap('特惠礼包')
  expect(listed()).toEqual([2, 3, 4, 5, 6])
  await game.tap('Acty146Libao.close_b')
  // Only row 3026 gets a weight. The rows are copied, not changed, since packs is needed to
  // restore the table.
  set_table(
    'ACTY146_LIBAO',
    packs.map((row) => (row.id === 3026 ? { ...row, paixu: 9 } : row)),
  )
  await game.open('Acty222Libao', { act_id: 222 })
  await game.tap('每日礼包')
  // 3026 now weighs 9 + 3026 = 3035 and the others 0; equal weights keep their table order, hence
  // 3024 before 3025.
  expect(listed()).toEqual([3026, 3024, 3025])
  await game.tap('Acty222Libao.close_b')
  await game.open('Acty146Libao', { act_id: 143 })
  await game.tap(Lang.acty14625[2])
  // 14303 stands last although its id is lower, as the kind of price is compared before the order
  // within the shelf.
  expect(listed()).toEqual([14301, 14302, 14304, 14305, 14306, 14303])
})

test('a pack is counted once wherever she is by then, and a daily one is there again each midnight', async () => {
  const game = await enter('act222')
  await game.open('ActyScreen', { act_id: 222 })
  await game.tap('祈愿盛典', 'pack_b', '每日礼包', '每日添香礼 > buy_b', 'AlertView > 确定')
  // She leaves the shop before the time runs on, so the count can't depend on that view being
  // open.
  await game.open('MainScreen')
  await game.settle(5000)
  const bought = () => wishes().libao[DAILY_PACK]?.buy_num
  expect(bought()).toBe(1)
  await game.reload()
  expect(bought()).toBe(1)
  // auto_cb is called directly in place of waiting for midnight. Two rounds show that a pack
  // bought after one reset is cleared by the next as well.
  for (let midnight = 0; midnight < 2; midnight++) {
    wishes().auto_cb()
    expect(bought()).toBe(0)
    wishes().onLibao(DAILY_PACK)
    expect(bought()).toBe(1)
  }
})

test('everybody hears of a great prize, which a hundred draws bring for sure', async () => {
  const game = await enter('act146', with_incense(100))
  await game.open('ActyScreen', { act_id: 146 })
  await game.tap('一炷心愿', ...CHOOSE, '百次')
  await game.settle(8000)
  // A hundred draws reach the limit of the guarantee, so the record can't be empty whatever the
  // luck.
  expect([wishes().big_record.length > 0, wishes().baodi <= 100]).toEqual([true, true])
  expect(game.text('Acty146Screen')).toContain('祝令仪之魂×30')
})

test('once the pool is over tasks, packs and draws refuse, and the ranking stays', async () => {
  const game = await enter('act222_over', with_incense(10))
  await game.open('ActyScreen', { act_id: 222 })
  await game.tap('祈愿盛典')
  for (const door of ['task_b', 'pack_b', '一次']) {
    await game.tap(door)
    // The door stands in both lists only to name the one that fails. The last shown view proves
    // that nothing opened above the screen.
    expect([door, game.page.floats().at(-1), game.shown.at(-1)]).toEqual([door, '活动已结束', 'Acty146Screen'])
  }
  // The ranking is the one door that still opens after the end.
  await game.tap('rank_b')
  expect(game.shown.at(-1)).toBe('Acty222RankAlert')
})

test('before its start a pool says that it has not begun', async () => {
  const game = await enter('act223_soon')
  await game.open('ActyScreen', { act_id: 223 })
  // No choices are made first, so this also shows that the start is checked before the missing
  // choices.
  await game.tap('春山许愿', '一次')
  expect([game.page.floats().at(-1), game.shown.at(-1)]).toEqual(['活动尚未开始', 'Acty146Screen'])
})

test('tasks for the guild lead to the place in it where they are done', async () => {
  const game = await enter('act146')
  for (const [task, place] of [
    ['家族捐献3次', 'UnionJuanXianScreen'],
    ['挑战机关木偶5次', 'UnionPuppetScreen'],
  ]) {
    // The task before has led her away, so each round starts again from the event list.
    await game.open('ActyScreen', { act_id: 146 })
    await game.tap('一炷心愿', 'task_b', `${task} > 前往`)
    // The whole list is compared, so the event's screen and its task view must be gone and not
    // merely covered.
    expect(game.shown).toEqual([place])
  }
})
