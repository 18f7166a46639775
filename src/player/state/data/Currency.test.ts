/*
 * Checks that purse, guild coins and bag end up right although answers are lost, delayed, repeated
 * or overtaken. A typical test starts a page, disturbs the server's answers, sends requests and
 * moves the clock until they have settled. It then compares what the page's proxies hold with the
 * test server's own purse or bag for the player.
 */
import { expect, test } from 'vitest'
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { cs_data, first_asked, NetLoader } from '#core/net/NetLoader'
import { BATCH } from '#core/net/order'
import { get_item_num } from '#core/tools/owned'
import { be_far_away, type Way } from '#dev/server/far_away'
import { type Fault, KINDS } from '#dev/server/faults'
import { bag } from '#dev/server/handlers/bag'
import { purse } from '#dev/server/handlers/purse'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { GUILD_SHOP } from '#guild/state/joining'

/**
 * A fault can also be a function, as further down, so each kind is turned into a string before it
 * is compared.
 */
const slow = KINDS.filter((kind) => ['lost', 'silent', 'late', 'twice'].includes(String(kind)))

// Each of these kinds is tried once and three times.
test.each<[Fault, number]>(slow.flatMap((kind) => [1, 3].map((times): [Fault, number] => [kind, times])))(
  'an answer that is %s %i times brings back no old purse',
  (kind, times) => {
    const page = play('m1')
    const [player] = page.server.world.players
    const stamina = { t: OZ_NETS.CS_BUY_TILI, num: 1 }
    page.server.faults.add(OZ_NETS.CS_BUY_TILI, kind, times)
    cs_data(stamina)
    // These two purchases spend from the same purse while the answer for stamina is disturbed. If
    // that answer were taken as the latest when it comes, it would undo them.
    for (let time = 0; time < 2; time++) {
      clock.step(1500)
      cs_data({ t: OZ_NETS.CS_BUY_DJS, num: 1 })
    }
    clock.step(100_000)
    cs_data(stamina)
    clock.step(100_000)
    // Makes sure that both purchases really went out, as otherwise the comparison of the purses
    // would prove little.
    expect(page.sent(OZ_NETS.CS_BUY_DJS)).toHaveLength(2)
    expect(retrv('DataProxy').get_currency(itemtype.YBAO)).toBe(player && purse(player)[itemtype.YBAO])
  },
)

/** Only the guild tells how many of its coins she has. */
const COINS = { t: OZ_NETS.CS_UNION_DONATE_INFO }

const DONATION = { t: OZ_NETS.CS_UNION_DONATE, type: 1, juanx: 1 } as const

// A row gives the end of the test's name, the fault of the purchase's answer, if there is one, and
// the requests in the order in which they are sent.
test.each<[string, fault: Fault | undefined, requests: (purchase: Request) => Request[]]>([
  ['comes late, after the guild has told them', 'late', (purchase) => [purchase, COINS]],
  ['never comes', 'silent', (purchase) => [purchase]],
  ['comes in the same moment as that of a donation', undefined, (purchase) => [DONATION, purchase]],
])('a purchase takes its guild coins once where its answer %s', (_, fault, requests) => {
  const { server } = play('old1')
  const [player = expect.fail()] = server.world.players
  // Set on the server before COINS is asked, so that page and server start from the same 5000.
  purse(player)[itemtype.JIAZU] = 5000
  ask(COINS, { t: OZ_NETS.CS_UNION_SHOP })
  const shop = retrv('ShopProxy').keepers.get(GUILD_SHOP) ?? expect.fail()
  const [first = 0] = shop.stock().offers
  const purchase = shop.buy(first)
  if (fault) server.faults.add(purchase.t, fault, 3)
  requests(purchase).forEach(cs_data)
  clock.step(200_000)
  // Without this the next line could also hold where nothing had been spent at all.
  expect(purse(player)[itemtype.JIAZU]).not.toBe(5000)
  expect(retrv('DataProxy').get_currency(itemtype.JIAZU)).toBe(purse(player)[itemtype.JIAZU])
})

test('an older donation that is answered after a purchase does not give its guild coins back', () => {
  const { server } = play('old1')
  const [player = expect.fail()] = server.world.players
  purse(player)[itemtype.JIAZU] = 5000
  ask(COINS, { t: OZ_NETS.CS_UNION_SHOP })
  const shop = retrv('ShopProxy').keepers.get(GUILD_SHOP) ?? expect.fail()
  // Only the donation is disturbed. The purchase sent after it is answered first, so the
  // donation's answer then describes an older state.
  server.faults.add(DONATION.t, 'silent')
  ask(DONATION, shop.buy(shop.stock().offers[0] ?? 0))
  clock.step(200_000)
  expect(retrv('DataProxy').get_currency(itemtype.JIAZU)).toBe(purse(player)[itemtype.JIAZU])
})

test('what the server tells counts also after the clocks were set back', () => {
  const { server } = play()
  const [player = expect.fail()] = server.world.players
  const day = 86_400_000
  clock.sleep(day)
  ask({ t: OZ_NETS.CS_BUY_TILI, num: 1 })
  // The second purchase happens with the clock a day behind the first. An order kept by time alone
  // would take its answer for the older one and drop it.
  clock.sleep(-day)
  ask({ t: OZ_NETS.CS_BUY_TILI, num: 2 })
  expect(retrv('DataProxy').get_currency(itemtype.YBAO)).toBe(purse(player)[itemtype.YBAO])
})

test('a request that had to be sent again tells her purse, also where the server tells no time', () => {
  const { server } = play()
  const [player = expect.fail()] = server.world.players
  const { CS_BUY_TILI: t } = OZ_NETS
  server.faults.add(t, 'lost')
  // This fault rewrites the reply instead of holding it back. Without a time, two answers have
  // nothing in themselves that tells which is newer.
  server.faults.add(t, (reply) => ({ ...reply, time: undefined }), 2)
  ask({ t, num: 1 }, { t, num: 2 })
  clock.step(60_000)
  expect(retrv('DataProxy').get_currency(itemtype.YBAO)).toBe(purse(player)[itemtype.YBAO])
})

test('what a battle has won is in her bag, also where the server tells no time', () => {
  const { server } = play('top1')
  const buy = { t: OZ_NETS.CS_TOWER_TYAO, item_id: OZ_ITEM.tyao, num: 1 }
  const won = { t: OZ_NETS.SC_DATA_AWARD.slice(0, -2), awards: [{ type: itemtype.ITEM, id: buy.item_id, shuliang: 3 }] }
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  server.faults.add(buy.t, (reply) => ({ ...reply, time: undefined }))
  ask(buy)
  // Read after the purchase without a time, so that only the 3 things won may come on top.
  const before = get_item_num(buy.item_id)
  // Its report is known by an id from the beginning, for she may send it again.
  server.faults.add(OZ_NETS.CS_TOWER_JIESUAN, () => ({ data: won }))
  NetLoader.GET_OZ_LOADER({ type: 'net', param: { t: OZ_NETS.CS_TOWER_JIESUAN }, known: first_asked() })
  clock.step(1000)
  expect(get_item_num(buy.item_id)).toBe(before + 3)
})

test('the next purchase of silver costs what it is offered for, whichever answer comes last', () => {
  const { server } = play()
  const silver = { t: OZ_NETS.CS_BUY_DJS }
  ask({ t: OZ_NETS.CS_BUY_INFO })
  server.faults.add(silver.t, 'late')
  // This answer is late, and the second purchase overtakes it. The count of 2 has to be there with
  // the second answer and must not fall back when the first one comes at last.
  cs_data({ ...silver, num: 1 })
  clock.step(1000)
  ask({ ...silver, num: 256 })
  const bought = retrv('DataProxy').djs_d?.buy
  clock.step(60_000)
  expect([bought, retrv('DataProxy').djs_d?.buy]).toEqual([2, 2])
})

test.each([true, false])('purchases that overtake each other leave her what she has, with a time: %s', (timed) => {
  const { server } = play('top1')
  const [player = expect.fail()] = server.world.players
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  // Each leg of a trip draws its own time of at least 50 ms, so requests can change places on the
  // way out and answers on the way back.
  const some_time = () => 50 + chance.below(850)
  be_far_away(server, { timed, way_of: () => [some_time(), some_time()] })
  // Twenty rounds run on one page, each with its own seed. The rounds whose numbers differ are
  // kept with seed, shown and owned, so a failure names the round and both sides.
  const wrong = Array.from({ length: 20 }, (_, seed) => {
    chance.seed(seed)
    clock.sleep(86_400_000)
    for (const t of [OZ_NETS.CS_BUY_DJS, OZ_NETS.CS_BUY_TILI]) cs_data({ t, num: 1 })
    for (const num of [1, 2]) cs_data({ t: OZ_NETS.CS_TOWER_TYAO, item_id: OZ_ITEM.tyao, num })
    clock.step(20_000)
    const shown = [retrv('DataProxy').get_currency(itemtype.YBAO), get_item_num(OZ_ITEM.tyao)]
    return { seed, shown, owned: [purse(player)[itemtype.YBAO], bag(player)[OZ_ITEM.tyao]] }
  }).filter(({ shown, owned }) => String(shown) !== String(owned))
  expect(wrong).toEqual([])
})

const ARMOUR = { t: OZ_NETS.CS_PACK_EQUIP_HECHENG, id: 200_601 } as const
const PARTS = 300_601

test('purchases that overtake each other while her purse is looked up leave her what she has', () => {
  const { server } = play('top1')
  const [player = expect.fail()] = server.world.players
  bag(player)[PARTS] = 1000
  // The two legs of each trip in ms, taken in the order of sending; when a list is used up, 50 and
  // 50 apply. In the first round the first answer needs 50 + 900 = 950 ms, while the second, sent
  // 10 ms later, is back at 110 and overtakes it. In the second round they are back at 850 and
  // 460.
  const ways: Record<string, Way[]> = {
    [ARMOUR.t]: [
      [50, 900],
      [50, 50],
      [50, 800],
      [400, 50],
    ],
    [BATCH]: [[300, 700]],
  }
  be_far_away(server, { timed: false, way_of: (t) => ways[t]?.shift() ?? [50, 50] })
  // The BATCH trip takes 300 + 700 = 1000 ms, so after the short first wait it can still be under
  // way when the second round begins. The long wait lets everything settle before the purses are
  // compared.
  for (const wait of [1000, 100_000]) {
    cs_data({ ...ARMOUR, num: 1 })
    clock.step(10)
    cs_data({ ...ARMOUR, num: 3 })
    clock.step(wait)
  }
  expect(retrv('DataProxy').get_currency(itemtype.YINBI)).toBe(purse(player)[itemtype.YINBI])
})
