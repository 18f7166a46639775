/*
 * Checks the shops of events: buying through the development server, the lock a hero puts on a
 * ware, and the order on the shelf. The buying tests put coins straight into the server's world,
 * send the requests and compare what the client then holds. The tests of locks and order call the
 * plain functions with rows that have just the fields these read.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { get_item_num } from '#core/tools/owned'
import { by_stock } from '#core/tools/wares'
import { bag } from '#dev/server/handlers/bag'
import { purse } from '#dev/server/handlers/purse'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { type EventWare, lock_of, place_of } from './event_wares'

const RUN = 9500
const COIN = 1163
/** Three a day, for twelve coins each; and one for ten coins. */
const DAILY = 950_006
const OTHER = 950_007
/**
 * In milliseconds, as the engine's clock counts, unlike the server seconds of the schedules.
 */
const DAY = 24 * 3_600_000

// From 100 coins, two at 10 leave 80 and three at 12 leave 44. The fourth daily piece is over the
// limit and costs nothing. A day later the daily count is gone while the other stays at 2, and one
// more piece leaves 32.
test('the shop of an event takes its coin once, and sells some things anew each day', () => {
  const { server } = play('act240')
  for (const player of server.world.players) bag(player)[COIN] = 100
  // Asks for the bag and the shop again before it reads, so it shows what the server holds.
  const look = () => {
    ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id: RUN })
    const bought = retrv('Acty2Proxy').series_bought[RUN]
    return [get_item_num(COIN), bought?.[DAILY], bought?.[OTHER]]
  }
  const buy = (id: number, num: number) => ask({ t: OZ_NETS.CS_ACTYXL_DH, act_open_id: RUN, id, num })
  look()
  buy(OTHER, 2)
  buy(DAILY, 3)
  buy(DAILY, 1)
  // Read before `look` asks again: what the client worked out from the replies to its purchases
  // must agree with the server's own count.
  const here = [get_item_num(COIN), retrv('Acty2Proxy').series_bought[RUN]?.[DAILY]]
  expect([here, look()]).toEqual([
    [44, 3],
    [44, 3, 2],
  ])
  clock.step(DAY)
  expect(look()).toEqual([44, undefined, 2])
  buy(DAILY, 1)
  expect(look()).toEqual([32, 1, 2])
})

// The third value is what `stars_of` answers. Undefined means that the hero is not hers, which
// locks differently from too few stars: 1 of 2 gives 'stars', 2 of 2 gives no lock.
test.each<[string, Partial<EventWare>, number | undefined, ReturnType<typeof lock_of>]>([
  ['without a hero', { hero_id: 0 }, undefined, undefined],
  ['whose hero is not hers', { hero_id: 136 }, undefined, 'hero'],
  ['whose hero has too few stars', { hero_id: 136, hero_awake_star: 2 }, 1, 'stars'],
  ['whose hero has enough', { hero_id: 136, hero_awake_star: 2 }, 2, undefined],
])('a ware %s', (_, row, stars, expected) => {
  expect(lock_of(row as EventWare, () => stars)).toBe(expected)
})

// With `paixu` 0 the id sets the place: ware 4 stands at 4, ware 3 waits for stars and moves to 3
// + 99 = 102. Ware 2 is sold out at 1 of 1, and ware 1 is marked `last`.
test('a shop has what she can buy first, then what waits for stars, what is sold out, and what waits for a hero', () => {
  const wares = [{ id: 1, lock: 'hero' }, { id: 2, bought: 1 }, { id: 3, lock: 'stars' }, { id: 4 }] as const
  const sorted = by_stock(wares, (ware) => ({
    limit: 1,
    bought: 'bought' in ware ? ware.bought : 0,
    ...place_of({ id: ware.id, paixu: 0 } as EventWare, 'lock' in ware ? ware.lock : undefined),
  }))
  expect(sorted.map(({ id }) => id)).toEqual([4, 3, 2, 1])
})

test('an event takes guild coins', () => {
  const { server } = play('act538')
  // The default is evaluated just when there is no player, and then fails the test at once.
  const [player = expect.fail()] = server.world.players
  purse(player)[itemtype.JIAZU] = 500
  ask({ t: OZ_NETS.CS_UNION_DONATE_INFO }, { t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id: 53_800 })
  ask({ t: OZ_NETS.CS_ACTYXL_DH, act_open_id: 53_800, id: 5_380_052, num: 2 })
  // Two pieces take 260 of the 500 coins. The server's purse and the client's currency must both
  // show 240.
  expect([purse(player)[itemtype.JIAZU], retrv('DataProxy').get_currency(itemtype.JIAZU)]).toEqual([240, 240])
})
