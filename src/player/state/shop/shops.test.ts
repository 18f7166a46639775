/*
 * Plays the shops against the local server and reads the result from ShopProxy, from the keeper of
 * the general shop or from what she owns. Some answers are scripted, to show what the client makes
 * of a short or late one by itself. `play` comes first in each test, since it sets up the player
 * whose proxies are read.
 */
import { expect, test } from 'vitest'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { MODULE_NAME, open_type } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { shop_type } from '#core/names/player'
import { set_table } from '#core/tables/testing'
import { open } from '#core/tools/open'
import { get_item_num } from '#core/tools/owned'
import { bag } from '#dev/server/handlers/bag'
import { purse } from '#dev/server/handlers/purse'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { GENERAL } from '../shops'
import { shop_purchase, shop_refresh } from './outcomes'

test('clothes that she has are known, although the answer tells no offers; the throttle changes nothing', () => {
  play()
  notice(OZ_NETS.SC_SHOP_INFO, { clo_arr: { 1001: 1 } })
  notice(OZ_NETS.SC_SHOP_INFO, { state: OZ_COMMON.NET_DEALT })
  expect(retrv('ShopProxy').clo_arr).toEqual({ 1001: 1 })
})

test('an offer that she has bought is marked, also when the answer says no more than that she has', () => {
  // State 2 is shop_purchase.done without an id, so buy_cb must take the id from the request.
  play('m1', undefined, { CS_SHOP_BUY: { state: 2 } })
  const shop = retrv('ShopProxy').keepers.get(GENERAL.kind) ?? expect.fail()
  ask({ t: OZ_NETS.CS_SHOP_INFO }, shop.refresh)
  const [first = 0] = shop.stock().offers
  ask(shop.buy(first))
  expect(shop.stock().bought[0]).toBe(1)
})

test('a purchase that is answered late does not mark the same ware where it is offered anew', () => {
  const page = play('m1')
  const shop = retrv('ShopProxy').keepers.get(GENERAL.kind) ?? expect.fail()
  ask({ t: OZ_NETS.CS_SHOP_INFO })
  const { offers: temai } = shop.stock()
  // The same wares at the same places with no purchases: if the old answer were counted, place 0
  // would show 1.
  const anew = { temai, goumai: temai.map(() => 0), shuaxin: 1 }
  page.server.by_hand({ CS_SHOP_FRESH: { state: shop_refresh.done, ...anew }, CS_SHOP_INFO: anew })
  page.server.faults.add(OZ_NETS.CS_SHOP_BUY, 'late')
  ask(shop.buy(temai[0] ?? 0))
  clock.step(1000)
  ask(shop.refresh)
  clock.step(60_000)
  expect(shop.stock().bought[0]).toBe(0)
})

// By COINS, p_type 3 is paid in JIAZU and 4 in wxun; 10 each for 3 pieces leaves 100 - 30 = 70.
test.each([
  [3, itemtype.JIAZU, 0],
  [4, itemtype.ITEM, OZ_ITEM.wxun],
])('goods for coins of kind %i take them', (p_type, type, id) => {
  const { server } = play('old1', undefined, { CS_SHOP_BUY: { state: shop_purchase.done, id: 1 } })
  for (const player of server.world.players) {
    purse(player)[itemtype.JIAZU] = 100
    bag(player)[OZ_ITEM.wxun] = 100
  }
  set_table('SHOP', [{ id: 1, kind: 2, type: itemtype.ITEM, item_id: 901, num: 1, price: 10, p_type }])
  // The client must know both balances before it can take 30 from them.
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_UNION_DONATE_INFO })
  ask({ t: OZ_NETS.CS_SHOP_BUY, id: 1, num: 3 })
  expect(get_item_num(id, type)).toBe(70)
})

test('the shop of the raids opens with the raids', () => {
  play('m1')
  set_table('OPEN', [{ fun: MODULE_NAME.ptxq, type: open_type.level, param: 60 }])
  // Sub 5 of jji has the module ptxq in SHOPS, and that is the `fun` whose level is set to 60
  // above.
  const { fun = '' } = retrv('ShopProxy').get_shop_info(shop_type.jji, 5)
  expect(open.check_fun_open(fun, false)).toBe(false)
})
