/*
 * Buys and renews through the shop keepers against a played server, and compares what the page
 * believes with what that server holds. Each of these tests starts its own game, loads the bag
 * before it counts coins, takes a keeper from the proxy and sends the requests which that keeper
 * makes. Faults delay, lose or strip answers, so that purchases cross with openings and refreshes.
 * The last two tests turn to exchanges: a late answer to one, and what locks them.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import type { NetReply } from '#core/net/order'
import { ApiTool } from '#core/tables/ApiTool'
import { get_item_num } from '#core/tools/owned'
import type { Fault } from '#dev/server/faults'
import type { GameServer } from '#dev/server/GameServer'
import { bag } from '#dev/server/handlers/bag'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { SHOPS } from '#player/state/shops'
import { exchanges_of, lock_of } from './exchange_rules'

/** Those whose coins are things of the bag. */
const COINED = SHOPS.flatMap(({ kind, load, coin }) =>
  load && coin?.type === itemtype.ITEM ? [{ kind, load: load as Request, coin }] : [],
)

/**
 * One answer serves all three shops, since the page takes the coins under whichever of the four
 * names they come.
 */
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
  // From here on the same request is refused (state 0). The offers and the 40 coins of the first
  // answer must outlast that.
  page.server.by_hand({ [name]: { state: 0 } })
  ask(shop.refresh)
  expect([shop.stock(), get_item_num(coin)]).toEqual([
    { offers: [2, 5], bought: [0, 1], refresh_cost: expect.anything() },
    40,
  ])
})

test('what she has bought is marked and paid, also when the answer says no more than that she has', () => {
  // State 3 is `shop_sale.done`, and the answer holds neither coins nor a count of purchases. The
  // page has to mark the ware and take the price from its own table.
  play('top1', undefined, { CS_JJC_SHOP_DH: { state: 3 } })
  const shop = retrv('ShopProxy').keepers.get(3) ?? expect.fail()
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_JJC_SHOP })
  const [first = 0] = shop.stock().offers
  const coins = get_item_num(OZ_ITEM.wxun)
  ask(shop.buy(first))
  const price = ApiTool.getAPINode('JJCSHOP', { id: first })?.price
  expect([shop.stock().bought[0], coins - get_item_num(OZ_ITEM.wxun)]).toEqual([1, price])
})

/** A server that leaves it to the page to count her coins. */
const tells_no_coins = (reply: NetReply): NetReply =>
  JSON.parse(JSON.stringify(reply, (field, value) => (/^wuxun$|Coin$/.test(field) ? undefined : value)))

/**
 * What a case gets to act with between the purchase and the end of the wait.
 */
interface Trade {
  server: GameServer
  open: () => void
  load: Request
  /** What buys the other ware, and the one that the test is about. */
  other: Request
  buy: Request
  refresh: Request
}

// Each row has a name, the fault put on the purchase, and what happens while its answer may still
// be under way.
test.each<[string, Fault | undefined, (trade: Trade) => void]>([
  ['on time, and then another one', undefined, ({ other }) => ask(other)],
  ['late, after another one', 'late', ({ other }) => ask(other)],
  ['late, after the shop was opened anew', 'late', ({ open }) => open()],
  [
    'late, after an opening that tells no coins',
    'late',
    ({ server, load, open }) => {
      // Stripped of its coin fields, the opening cannot set her coins.
      server.faults.add(load.t, tells_no_coins)
      open()
    },
  ],
  [
    'late and without her coins, after such an opening',
    'late',
    ({ server, load, buy, open }) => {
      server.faults.add(load.t, tells_no_coins)
      // Now neither answer tells a number, so the page has to subtract the price by itself, and
      // just once.
      server.faults.add(buy.t, tells_no_coins)
      open()
    },
  ],
  [
    'late, while the answer to an opening is lost',
    'late',
    ({ server, load, open }) => {
      server.faults.add(load.t, 'silent')
      open()
    },
  ],
  ['late, after new offers', 'late', ({ refresh }) => ask(refresh)],
  ['sent again, after an opening that did not know of it', 'lost', ({ open }) => open()],
  [
    'sent again, after such an opening among other requests',
    'lost',
    ({ load: { t, ...fields } }) => {
      // `pt` lists the types and `ps` the fields at the same places, so the opening travels
      // together with another request.
      cs_data({ pt: [t, OZ_NETS.CS_SHOP_INFO], ps: [fields, {}] })
      clock.step(1000)
    },
  ],
])('each shop counts a purchase once, and takes its price once: answered %s', (_, fault, meanwhile) => {
  const { server } = play('top1')
  const [player = expect.fail()] = server.world.players
  // Filled on the server before the page asks for its bag, so both sides start from the same 5000.
  for (const { coin } of COINED) bag(player)[coin.id] = 5000
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  for (const { kind, load, coin } of COINED) {
    const shop = retrv('ShopProxy').keepers.get(kind) ?? expect.fail()
    const open = () => ask(load)
    const state = () => [kind, shop.stock(), get_item_num(coin.id)]
    open()
    const [first = 0, second = 0] = shop.stock().offers
    const buy = shop.buy(first)
    const other = shop.buy(second)
    // Set only after the first opening, which therefore arrives undisturbed.
    if (fault) server.faults.add(buy.t, fault)
    ask(buy)
    // One second passes before the other action, and a long wait follows it, so that late and
    // repeated answers are in before anything is compared.
    clock.step(1000)
    meanwhile({ server, open, load, buy, other, refresh: shop.refresh })
    clock.step(90_000)
    // Noted before the shop is opened again: that opening brings the server's view, and it must
    // change nothing.
    const seen = state()
    open()
    expect(seen).toEqual(state())
    expect(get_item_num(coin.id)).toBe(bag(player)[coin.id])
    // Equal counts would also fit a purchase that never happened; fewer than 5000 shows that a
    // price was paid.
    expect(get_item_num(coin.id)).toBeLessThan(5000)
  }
})

test('the price of a late exchange is taken once, though another shop tells her coins meanwhile', () => {
  const page = play('top1')
  const [player = expect.fail()] = page.server.world.players
  bag(player)[OZ_ITEM.xsb] = 5000
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  page.server.faults.add(OZ_NETS.CS_ZXSY_BUY, 'late')
  ask({ t: OZ_NETS.CS_ZXSY_BUY, act_id: 273, ex_id: 2, num: 1 })
  clock.step(2000)
  // The server has taken the price of 80 by now, so this opening already tells 4920. The late
  // answer must not bring that down to 4840.
  ask({ t: OZ_NETS.CS_XBS_FIGHT_SHOP_MAIN })
  const meanwhile = get_item_num(OZ_ITEM.xsb)
  clock.step(60_000)
  expect([meanwhile, get_item_num(OZ_ITEM.xsb)]).toEqual([4920, 4920])
})

test('what waits for a hero with stars names the stars, also to whoever has yet to meet him', () => {
  play('top1')
  const row = exchanges_of(273).find(({ hero_awake_star: stars }) => stars) ?? expect.fail()
  // The row asks for vip 3. At 2 the vip is named although the stars are missing too; at 3,
  // unknown stars and a single one both give 'stars', and 99 unlock it.
  const told = (vip: number, stars?: number) => lock_of({ ...row, vip: 3 }, { vip, stars_of: () => stars })
  expect([told(2), told(3), told(3, 1), told(3, 99)]).toEqual(['vip', 'stars', 'stars', undefined])
  // With no stars asked for, a hero she has yet to meet is himself what is missing.
  const plain = { ...row, hero_awake_star: 0, buy_hero_awake_star: 0 }
  expect(lock_of(plain, { vip: 14, stars_of: () => undefined })).toBe('hero')
})
