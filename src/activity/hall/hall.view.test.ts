/*
 * Plays the list of activities and what opens from it: when a red dot is lit, how ladders and
 * exchanges count, what happens when a run ends, and where the list opens. Each test enters as a
 * player prepared for its case. Some act through taps, others change the client's currency, the
 * server's deeds or a notice directly, to stand for something that happens elsewhere.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NOTICE } from '#core/names/notices'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { deed } from '#dev/server/deeds'

/**
 * Reads the dot from the proxy and not from the picture, so it works with no list open. An act
 * without a row counts as unlit.
 */
function is_lit(act: number): boolean {
  const { find_act, is_lit } = retrv('Acty2Proxy')
  const row = find_act(act)
  return !!row && is_lit(row)
}

test('the dot of a ladder is lit before she has looked, and goes out with the claim', async () => {
  // The spending is on the server before she enters, so the dot must be right from the first load,
  // with no ladder opened.
  const game = await enter('act5002', { prepare: (visit) => deed(visit, 'ybao', 300) })
  const before = get_item_num(1017)
  expect(is_lit(5002)).toBe(true)
  await game.tap('更多', '活动', '限时', '千金一掷', '累计消耗200元宝 > 领取', 'PRewardAlert.ok_b')
  expect(is_lit(5002)).toBe(false)
  await game.reload()
  // The item has come once and the dot stays out, also after the state is loaded anew.
  expect([get_item_num(1017) - before, is_lit(5002)]).toEqual([1, false])
})

test('the dot of a ladder is lit as soon as she has spent enough', async () => {
  await enter('act5002')
  const gold = Number(retrv('DataProxy').ud_dia)
  // Both steps go from the same starting gold, so they mean 199 and 200 spent in all. The step
  // asks for 200: one short is unlit, the exact sum is lit.
  const lit = [199, 200].map((spent) => {
    retrv('DataProxy').set_currency(itemtype.YBAO, gold - spent)
    return is_lit(5002)
  })
  expect(lit).toEqual([false, true])
})

test('what she spends in the list counts when she opens its ladder', async () => {
  const game = await enter('act5002')
  await game.tap('更多', '活动', '限时')
  // Booked behind the open list, so opening the ladder has to bring the new sum.
  deed(game.visit, 'ybao', 300)
  await game.tap('千金一掷', '累计消耗200元宝 > 领取', 'PRewardAlert.ok_b')
  expect(game.sees('已领取')).toBe(true)
})

test('a payment readies the next step of the open ladder', async () => {
  const game = await enter('act5001')
  await game.tap('更多', '活动', '限时', '累充有礼')
  // The notice plays the part of a finished payment while the ladder stays open; the rest lets its
  // answers arrive before the next tap.
  fronts.notice(OZ_NOTICE.CHECK_RECHARGE, 2)
  await game.rest()
  await game.tap('AlertView > 确定', 'PRewardAlert.ok_b')
  await game.tap('累计充值6元 > 领取', 'PRewardAlert.ok_b')
  expect(game.sees('已领取')).toBe(true)
})

test('an exchange takes its cost once for each', async () => {
  const game = await enter('act5007')
  // What is paid, what is gained and how often she has exchanged, read together so that they can
  // be compared in one go.
  const counts = () => [get_item_num(1020), get_item_num(1001), retrv('Acty2Proxy').get_welfare_info(500700)[0]?.cishu]
  const [paid = 0, got = 0] = counts()
  await game.tap(
    '更多',
    '活动',
    '以物易物',
    '云片糕 > 兑换',
    'PackUseItemView.more_b',
    'PackUseItemView.ok_b',
    'PRewardAlert.ok_b',
  )
  // One confirmation for two exchanges: six of 1020 go, two of 1001 come, and the count is 2. That
  // is three for each, not three for both.
  expect([game.shown.at(-1), counts()]).toEqual(['ActyDHAlert', [paid - 6, got + 2, 2]])
  await game.reload()
  expect(counts()).toEqual([paid - 6, got + 2, 2])
})

test('a run that ends before her eyes says so, and its dot goes out', async () => {
  const game = await enter('act5004_ending')
  await game.tap('更多', '活动', '步步高升')
  expect(is_lit(5004)).toBe(true)
  // Long enough for the run to end while the list is open. The tap after it must still answer,
  // with a word instead of an award.
  await game.settle(91_000)
  await game.tap('达到10级 > 已结束')
  expect([game.page.floats().at(-1), game.text('ActyScreen').includes('活动已结束'), is_lit(5004)]).toEqual([
    '活动已结束',
    true,
    false,
  ])
})

test('the list opens at the row that is asked for, and later where she has left it', async () => {
  const game = await enter('m1')
  await game.open('ActyScreen', { act_id: 5008 })
  await game.tap('ActyScreen.back_b')
  // Read after leaving, since the scroll place is stored when the screen is removed.
  const { CURTYPE, CURSCO } = retrv('Acty2Proxy')
  expect([CURTYPE, CURSCO > 0]).toEqual([2, true])
  await game.tap('更多', '活动', 'ActyScreen.back_b')
  // The second visit asks for nothing, so equal values show that the place was both restored and
  // stored again.
  expect([retrv('Acty2Proxy').CURTYPE, retrv('Acty2Proxy').CURSCO]).toEqual([CURTYPE, CURSCO])
})

test('from the list itself, too, a way leads to the activity that it names', async () => {
  const game = await enter('top1')
  await game.open('ActyScreen', { type: 1 })
  await game.open('GetWayView', { type: itemtype.ITEM, id: 1123 })
  await game.tap('活动-千灯夜市 > 前往')
  // The list was already open, so it must appear once among the shown views and be led to the row.
  expect([game.shown, game.text()]).toEqual([['ActyScreen'], expect.stringContaining('千灯夜市')])
})
