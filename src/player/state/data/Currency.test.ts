import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { items_of } from '#core/net/order'
import { type Fault, KINDS } from '#dev/server/faults'
import { purse } from '#dev/server/handlers/purse'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { GUILD_SHOP } from '#guild/state/joining'

const slow = KINDS.filter((kind) => ['lost', 'silent', 'late', 'twice'].includes(String(kind)))

test.each<[Fault, number]>(slow.flatMap((kind) => [1, 3].map((times): [Fault, number] => [kind, times])))(
  'an answer that is %s %i times brings back no old purse',
  (kind, times) => {
    const page = play('m1')
    const [player] = page.server.world.players
    const stamina = { t: OZ_NETS.CS_BUY_TILI, num: 1 }
    page.server.faults.add(OZ_NETS.CS_BUY_TILI, kind, times)
    cs_data(stamina)
    for (let time = 0; time < 2; time++) {
      clock.step(1500)
      cs_data({ t: OZ_NETS.CS_BUY_DJS, num: 1 })
    }
    clock.step(100_000)
    cs_data(stamina)
    clock.step(100_000)
    expect(page.sent(OZ_NETS.CS_BUY_DJS)).toHaveLength(2)
    expect(retrv('DataProxy').get_currency(itemtype.YBAO)).toBe(player && purse(player)[itemtype.YBAO])
  },
)

test('the price in an answer that comes late, and tells no purse, is not taken from one that was told meanwhile', () => {
  const { server } = play('old1')
  const [player = expect.fail()] = server.world.players
  purse(player)[itemtype.JIAZU] = 5000
  ask({ t: OZ_NETS.CS_UNION_SHOP })
  const shop = retrv('ShopProxy').keepers.get(GUILD_SHOP) ?? expect.fail()
  const [first = 0, second = 0] = shop.stock().offers
  const { t } = shop.buy(first)
  server.faults.add(t, 'late')
  ask(shop.buy(first))
  clock.step(1000)
  ask(shop.buy(second))
  server.faults.add(t, (reply) => ({ ...reply, data: items_of(reply).filter((item) => item.t === t) }))
  const told = purse(player)[itemtype.JIAZU]
  clock.step(60_000)
  expect([told, retrv('DataProxy').get_currency(itemtype.JIAZU)]).toEqual([purse(player)[itemtype.JIAZU], told])
})

test('what the server tells counts also after the clocks were set back', () => {
  const { server } = play()
  const [player = expect.fail()] = server.world.players
  const day = 86_400_000
  clock.sleep(day)
  ask({ t: OZ_NETS.CS_BUY_TILI, num: 1 })
  clock.sleep(-day)
  ask({ t: OZ_NETS.CS_BUY_TILI, num: 2 })
  expect(retrv('DataProxy').get_currency(itemtype.YBAO)).toBe(purse(player)[itemtype.YBAO])
})

test('a request that had to be sent again tells her purse, also where the server tells no time', () => {
  const { server } = play()
  const [player = expect.fail()] = server.world.players
  const { CS_BUY_TILI: t } = OZ_NETS
  server.faults.add(t, 'lost')
  server.faults.add(t, (reply) => ({ ...reply, time: undefined }), 2)
  ask({ t, num: 1 }, { t, num: 2 })
  clock.step(60_000)
  expect(retrv('DataProxy').get_currency(itemtype.YBAO)).toBe(purse(player)[itemtype.YBAO])
})
