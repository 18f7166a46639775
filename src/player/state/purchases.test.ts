/*
 * Sends purchases, sales and claims to a development server and checks that client and server then
 * agree on what the player owns. Before each test a new game is started and its pack loaded.
 * Requests leave through fronts.cs_data, and clock.step has to move the time on before their
 * effects can be read. The common check is compare, which sets the client's currencies and items
 * against the server's purse and bag.
 */
import { beforeEach, expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { left_over } from '#core/testing'
import { fronts } from '#core/tools/fronts'
import { get_item_num, is_kept_elsewhere } from '#core/tools/owned'
import { KINDS } from '#dev/server/faults'
import { bag } from '#dev/server/handlers/bag'
import { purse } from '#dev/server/handlers/purse'
import { type Playing, play } from '#dev/server/playing'
import { profile } from '#dev/server/profile'
import { clock } from '#engine/clock'

const CAKE = 1001
const FRAGMENT = 300_601

let page: Playing

beforeEach(() => {
  page = play()
  const [player] = page.server.world.players
  // Put into the server's bag before the client asks for its pack, so that both sides begin with
  // the same 45.
  if (player) bag(player)[FRAGMENT] = 45
  fronts.cs_data({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  clock.step(1000)
})

/** What both sides believe the player to own. */
function compare(): void {
  const [player] = page.server.world.players
  if (!player) throw new Error('Nobody plays')
  const pack = retrv('PackProxy')
  // The server's purse decides which currencies are compared.
  const kinds = Object.keys(purse(player))
  expect(Object.fromEntries(kinds.map((kind) => [kind, get_item_num(0, kind)]))).toEqual(purse(player))
  const owned = Object.values(pack.p_items ?? {}).flatMap((items) => Object.values(items))
  // The client's pack does not list things that are kept elsewhere, so they are taken out of the
  // server's side before the two are compared.
  const things = Object.entries(bag(player)).filter(([id]) => !is_kept_elsewhere(Number(id)))
  expect(Object.fromEntries(owned.map(({ item_id, num }) => [item_id, num]))).toEqual(Object.fromEntries(things))
  expect(left_over()).toEqual([])
}

/**
 * The keys become the names of the tests. The last test also picks silver, stamina and an item by
 * key, and its cast would hide a key that no longer exists.
 */
const PURCHASES: Record<string, Request> = {
  silver: { t: OZ_NETS.CS_BUY_DJS },
  stamina: { t: OZ_NETS.CS_BUY_TILI, num: 1 },
  'an item': { t: OZ_NETS.CS_BUY_ITEM, item_id: CAKE, num: 3, act_id: 0 },
  'the use of an item': { t: OZ_NETS.CS_PACK_USE_TILI_ITEM, item_id: CAKE, num: 2 },
  'a sale': { t: OZ_NETS.CS_PACK_SELL_ITEM, item_id: CAKE, num: 1 },
  'a thing made of fragments': { t: OZ_NETS.CS_PACK_EQUIP_HECHENG, id: 200_601, num: 2 },
  'a gift pack': { t: OZ_NETS.CS_PACK_LIBAO_USE, item_id: 971, num: 1 },
  tasks: { t: OZ_NETS.CS_DAYTASK_YJLQ, act_id_str: '1', time: '', hour: 12 },
  'one task': { t: OZ_NETS.CS_DAYTASK_LQ, id: 1, time: '', hour: 12 },
  'signing in': { t: OZ_NETS.CS_SIGN },
  'a place to live': { t: OZ_NETS.CS_DH_BG, id: 2 },
}

test.each(Object.keys(PURCHASES))('after %s the client owns what the server says, whatever goes wrong', (name) => {
  const request = PURCHASES[name] as Request
  const before = JSON.stringify(page.server.world.players)
  fronts.cs_data(request)
  clock.step(1000)
  // The undisturbed request must change something on the server first. Otherwise both sides could
  // agree merely because nothing had happened.
  expect(JSON.stringify(page.server.world.players)).not.toBe(before)
  compare()
  // The faults follow one another in the same game, so each request starts from what the last one
  // left. Whether it succeeds is not asked, only that both sides agree afterwards.
  for (const fault of KINDS) {
    page.server.faults.add(request.t, fault)
    fronts.cs_data(request)
    // Far longer than the step after an undisturbed request, to let whatever follows from the
    // fault come to its end before the comparison.
    clock.step(100_000)
    compare()
  }
})

test('several refills of stamina at once cost the sum that was shown', () => {
  const data = retrv('DataProxy')
  const gold = data.ud_dia ?? 0
  const stamina = data.ud_tili ?? 0
  fronts.cs_data({ t: OZ_NETS.CS_BUY_INFO })
  fronts.cs_data({ t: OZ_NETS.CS_BUY_TILI, num: 3 })
  clock.step(1000)
  // Three refills take 750 gold, on average 250 each, and bring 360 stamina, which is 120 each.
  expect([data.ud_dia, data.ud_tili, data.tili_d?.buy]).toEqual([gold - 750, stamina + 360, 3])
})

test('stamina is offered as soon as its price is known, and not for a question whose answer was lost', () => {
  const { CS_BUY_INFO: t } = OZ_NETS
  const offers = () => page.bodies('POP_VIEW').filter(({ name }) => name === 'BuyAlertView').length
  page.server.faults.add(t, 'lost', 99)
  retrv('DataProxy').show_buy_tili()
  clock.step(100_000)
  page.server.faults.clear()
  fronts.cs_data({ t })
  clock.step(1000)
  // The price is known now and no refill has been bought, yet no offer opens: the wish whose
  // question was lost must not come back later.
  expect([retrv('DataProxy').tili_d?.buy, offers()]).toEqual([0, 0])
  // With the price forgotten, show_buy_tili has to ask again. This time the answer arrives and
  // exactly one offer opens.
  retrv('DataProxy').tili_d = undefined
  retrv('DataProxy').show_buy_tili()
  clock.step(1000)
  expect(offers()).toBe(1)
})

test('the gift for a merged server is given once', () => {
  const [player] = page.server.world.players
  if (player) Object.assign(profile(player), { coop_award: 1, coop_award_id: 1 })
  const cakes = (): number => retrv('PackProxy').get_item_num(CAKE)
  const claim = (): number => {
    const before = cakes()
    fronts.cs_data({ t: OZ_NETS.CS_HEFU_AWARD, skip: true })
    clock.step(1000)
    return cakes() - before
  }
  // The claims run from left to right: the first must bring cakes, the second none.
  expect([claim() > 0, claim()]).toEqual([true, 0])
  compare()
})

test('what the player cannot pay is refused and costs nothing', () => {
  const [player] = page.server.world.players
  if (player) purse(player)[itemtype.YBAO] = 5
  // The purse was changed behind the client's back, so the client is given the same 5. Otherwise
  // compare would find a difference that no purchase had made.
  retrv('DataProxy').set_currency(itemtype.YBAO, 5)
  page.hush()
  for (const name of ['silver', 'stamina', 'an item']) fronts.cs_data(PURCHASES[name] as Request)
  clock.step(1000)
  compare()
  // One message for each of the three requests, so that none is refused in silence.
  expect(page.floats()).toEqual(['元宝不足', '元宝不足', '元宝不足'])
})
