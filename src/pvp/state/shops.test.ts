import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { get_item_num } from '#core/tools/owned'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { SHOPS } from '#player/state/shops'
import { exchanges_of, lock_of } from './exchange_rules'

const NEW = { state: 1, wupin: [2, 5], goumai: [0, 1], has_buy: 1, nwsCoin: 40 }

test.each([
  ['the patrol', 8, 'CS_XBS_FIGHT_SHOP_FRESH'],
  ['the reading room', 10, 'CS_WSF_SHOP_FRESH'],
  ['the asura arena', 6, 'CS_JJC_SHOP_FRESH'],
] as const)('new offers of %s come with the coins that are left, and a refusal keeps the old ones', (_, kind, name) => {
  const page = play('top1', undefined, { [name]: NEW })
  const shop = retrv('ShopProxy').keepers.get(kind)
  const coin = SHOPS.find((each) => each.kind === kind)?.coin?.id ?? 0
  if (!shop) throw new Error('There is no such shop')
  expect(shop.refresh.t).toBe(OZ_NETS[name])
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, shop.refresh)
  page.server.by_hand({ [name]: { state: 0 } })
  ask(shop.refresh)
  expect([shop.stock(), get_item_num(coin)]).toEqual([
    { offers: [2, 5], bought: [0, 1], refresh_cost: expect.anything() },
    40,
  ])
})

test('what she has bought is marked and paid, also when the answer says no more than that she has', () => {
  play('top1', undefined, { CS_JJC_SHOP_DH: { state: 3 } })
  const shop = retrv('ShopProxy').keepers.get(3) ?? expect.fail()
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_JJC_SHOP })
  const [first = 0] = shop.stock().offers
  const coins = get_item_num(OZ_ITEM.wxun)
  ask(shop.buy(first))
  const price = ApiTool.getAPINode('JJCSHOP', { id: first })?.price
  expect([shop.stock().bought[0], coins - get_item_num(OZ_ITEM.wxun)]).toEqual([1, price])
})

test('a purchase that is answered late takes back neither the next one nor its price', () => {
  const page = play('top1')
  const shop = retrv('ShopProxy').keepers.get(3) ?? expect.fail()
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_JJC_SHOP })
  const [first = 0, second = 0] = shop.stock().offers
  page.server.faults.add(OZ_NETS.CS_JJC_SHOP_DH, 'late')
  ask(shop.buy(first))
  clock.step(2000)
  ask(shop.buy(second))
  const state = () => [shop.stock().bought.slice(0, 2), get_item_num(OZ_ITEM.wxun)]
  const before = state()
  clock.step(60_000)
  expect([before[0], state()]).toEqual([[1, 1], before])
})

test('what waits for a hero with stars names the stars, also to whoever has yet to meet him', () => {
  play('top1')
  const row = exchanges_of(273).find(({ hero_awake_star: stars }) => stars) ?? expect.fail()
  const told = (vip: number, stars?: number) => lock_of({ ...row, vip: 3 }, { vip, stars_of: () => stars })
  expect([told(2), told(3), told(3, 1), told(3, 99)]).toEqual(['vip', 'stars', 'stars', undefined])
  const plain = { ...row, hero_awake_star: 0, buy_hero_awake_star: 0 }
  expect(lock_of(plain, { vip: 14, stars_of: () => undefined })).toBe('hero')
})
