/*
 * Buys one ware for coins and one pack for money in an event's shop, then reloads and compares.
 * What is read after the reload must equal what was read before it, which shows that both
 * purchases were kept beyond the running client.
 */
import { expect, test } from 'vitest'
import { item } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { get_item_num } from '#core/tools/owned'
import { enter } from '#dev/member/enter'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'

const COIN = 1163
const RUN = 24_700

test('in the shop of an event she buys a thing for its coin and a pack for money, and finds both counted later', async () => {
  const game = await enter('act247', { prepare: (visit: Visit) => void give(visit, item(COIN, 100)) })
  // Used again after the reload, since the alert has to be opened afresh with its request.
  const open = () =>
    game.open('ActyTeamShopAlert', {
      act_open_id: RUN,
      net: [{ t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id: RUN }],
    })
  await open()
  const before = get_item_num(COIN)
  // The ware is found by its price of 60; the 100 coins given above cover it once.
  await game.tap('60', 'BuyAlertView.ok_b', 'PRewardAlert.ok_b')
  // 60 coins are gone, and one of five purchases is used up.
  expect([before - get_item_num(COIN), game.text('ActyTeamShopAlert')]).toEqual([60, expect.stringContaining('4/5')])
  await game.tap('¥30', 'AlertView > 确定')
  await game.settle(5000)
  const left = () => [get_item_num(COIN), game.text('ActyTeamShopAlert').includes('¥30')]
  const bought = left()
  // Once the pack is bought, its price is no longer shown.
  expect(bought[1]).toBe(false)
  await game.reload()
  await open()
  expect(left()).toEqual(bought)
})
