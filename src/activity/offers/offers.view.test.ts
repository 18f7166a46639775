/*
 * Buys packs in each way the screens offer: with gold, coupons, money and adverts, and through the
 * royal card. The tests compare what the player owns before and after, and often reload to see
 * that the server agrees. The last one leaves the card open over midnight.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import { bag } from '#dev/server/handlers/bag'

const COUPON = 617
const gold = () => get_item_num(0, itemtype.YBAO)
/**
 * Finds the server's record of an offer by its gift; state 1 in it marks a pack that has been
 * bought.
 */
const offer = (gift: number) => retrv('Acty2Proxy').xs_libao_info?.find(({ gift_id }) => gift_id === gift)

test('a limited pack costs its price once, and is gone after it', async () => {
  const game = await enter('m1')
  await game.open('ActyLBScreen')
  const before = [gold(), get_item_num(901)]
  await game.tap('每日小礼 > buy_b', 'ActyLBXQAlert.buy_b', 'PRewardAlert.ok_b')
  const after = [gold(), get_item_num(901)]
  // Taken as differences, so the test does not depend on what the player starts with: 10 gold
  // less, 10 of item 901 more.
  expect(after.map((count, place) => count - (before[place] ?? 0))).toEqual([-10, 10])
  expect(game.text('ActyLBScreen')).not.toContain('每日小礼')
  await game.reload()
  expect([gold(), get_item_num(901)]).toEqual(after)
  await game.open('ActyLBScreen')
  // The record stays after the pack has left the list, so the purchase can still be read from it.
  expect(offer(7)).toMatchObject({ state: 1 })
})

test('coupons pay for a pack too, and are gone at once', async () => {
  // Puts exactly 30 coupons in the bag, whatever the player had of them.
  const game = await enter('m1', { prepare: ({ player }) => void Object.assign(bag(player), { [COUPON]: 30 }) })
  await game.open('ActyLBScreen')
  await game.tap('每日中礼 > buy_b', 'ActyLBXQAlert.other_b', 'PRewardAlert.ok_b')
  // The price of 12 goes and 5 come in with the pack, which leaves 23.
  expect(get_item_num(COUPON)).toBe(30 - 12 + 5)
})

test('whoever has too few coupons sees where there are more', async () => {
  const game = await enter('m1')
  await game.open('ActyLBScreen')
  await game.tap('每日大礼 > buy_b', 'ActyLBXQAlert.other_b')
  // The way to more coupons opens on top, and no message floats up beside it.
  expect([game.shown.at(-1), game.page.floats()]).toEqual(['GetWayView', []])
})

test('a pack that is paid with money leaves the list, and a second order is refused', async () => {
  const game = await enter('m1')
  await game.open('ActyLBScreen')
  await game.tap('开荒礼 > buy_b', 'ActyLBXQAlert.buy_b')
  await game.rest()
  // The confirmation does not always appear, so it is answered only when it is shown.
  if (game.shown.includes('AlertView')) await game.tap('AlertView > 确定')
  await game.tap('PRewardAlert.ok_b')
  expect([offer(13), game.shown.includes('ActyLBXQAlert')]).toMatchObject([{ state: 1 }, false])
})

test('whoever looks at the advert to its end gets the pack, whoever leaves gets nothing', async () => {
  const game = await enter('m1')
  await game.open('ActyLBScreen', { type: 1 })
  const seen = () => retrv('Acty2Proxy').adlibao_info[1]?.ad_state ?? 0
  // Closes the advert before its end.
  await game.tap('开场小礼 > 观看', 'ActyADLBXQAlert.buy_b', 'ActyADPlayAlert.close_b')
  await game.settle(16_000)
  // Even after the full time has passed, an advert that was left must not count.
  expect(seen()).toBe(0)
  // The pack's alert is still open behind the advert, so she can start again from there.
  await game.tap('ActyADLBXQAlert.buy_b')
  await game.settle(16_000)
  await game.tap('PRewardAlert.ok_b')
  expect([seen(), game.shown.includes('ActyADLBXQAlert')]).toEqual([1, false])
})

test('a royal card gives its gift once a day', async () => {
  const game = await enter('m1')
  await game.open('ActyRoyalCardAlert')
  const before = gold()
  await game.tap('ActyRoyalCardAlert.buy_b', 'AlertView > 确定', 'PRewardAlert.ok_b')
  // The card costs 150. Its gift then brings 30 back, which makes -120 in all.
  expect(gold() - before).toBe(-150)
  await game.tap('ActyRoyalCardAlert.claim_b', 'PRewardAlert.ok_b')
  expect(gold() - before).toBe(-120)
  await game.tap('ActyRoyalCardAlert.claim_b')
  // The second claim of the day brings a message and leaves the gold as it was.
  expect([game.page.floats().at(-1), gold() - before]).toEqual(['今日奖励已领取', -120])
  await game.reload()
  // The reload shows that the claim is remembered, and not just hidden until the next start.
  expect([retrv('Acty2Proxy').zzhk_info.first, gold() - before]).toEqual([false, -120])
})

test('after midnight a royal card that is open offers the gift of the new day, and adverts begin anew', async () => {
  // 15:59 UTC is 23:59 in Beijing, one minute before the new day.
  const game = await enter('m1', { epoch: Date.UTC(2026, 11, 20, 15, 59) })
  await game.open('ActyRoyalCardAlert')
  await game.tap('ActyRoyalCardAlert.buy_b', 'AlertView > 确定', 'PRewardAlert.ok_b')
  await game.tap('ActyRoyalCardAlert.claim_b', 'PRewardAlert.ok_b')
  // Gives the proxy its count directly, as if three adverts had been watched, so none has to be
  // played.
  retrv('Acty2Proxy').acty_adlibao_lq({ ad_id: 1, ad_state: 3 })
  const seen = () => [game.text('claim_b'), retrv('Acty2Proxy').adlibao_info[1]?.ad_state]
  expect(seen()).toEqual(['已领取', 3])
  await game.pass(90_000)
  // 90 seconds later it is 00:00:30: the button offers the gift again, and the advert has no entry
  // left, not a count of 0.
  expect(seen()).toEqual(['领取', undefined])
})
