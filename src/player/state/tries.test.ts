/*
 * Buys tries through both requests, CS_TOWER_TYAO and CS_BUY_ITEM, and compares the bag, the purse
 * and the day's counters before and after. The bag is asked for first in each test, since gains
 * are measured against it. Where answers are late or sent one by one, the clock is stepped by hand
 * to let them arrive.
 */
import { expect, onTestFinished, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { tries_counters } from '#core/tools/tries'
import { set_phase } from '#dev/server/calendar'
import { tries_terms } from '#dev/server/handlers/tries'
import { ask, play } from '#dev/server/playing'
import type { Player } from '#dev/server/World'
import { clock } from '#engine/clock'

const ITEM = 1001

// With three a day, 2 and 1 fit; of 2 and 2 the second is refused whole, not cut down to the 1
// that is left. The last row holds numbers that cannot be a count of pieces.
test.for([
  { price: 10, asked: [2, 1], got: 3, text: 'p0020' },
  { price: 10, asked: [2, 2], got: 2, text: 'p0017' },
  { price: 1e9, asked: [1], got: 0, text: 'mb0006' },
  { price: 10, asked: [-1, 0.5, 0], got: 0, text: 'p0007' },
] as const)('of three a day at $price each, asking for $asked brings $got', ({ price, asked, got, text }) => {
  const page = play()
  let counted = 0
  tries_terms.set(ITEM, { limit: () => 3, price })
  tries_counters.set(ITEM, (num) => (counted += num))
  // Both maps outlive a test, so what is set for ITEM must be removed even if an expectation
  // fails.
  onTestFinished(() => {
    for (const rows of [tries_terms, tries_counters]) rows.delete(ITEM)
  })
  fronts.cs_data({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  clock.step(1000)
  const items = get_item_num(ITEM)
  const zijin = get_item_num(0, itemtype.ZIJIN)
  for (const num of asked) {
    fronts.cs_data({ t: OZ_NETS.CS_TOWER_TYAO, item_id: ITEM, num })
    clock.step(1000)
  }
  // In order: pieces gained, ZIJIN paid, and what the counter was told; 3 pieces at 10 make [3,
  // 30, 3].
  expect([get_item_num(ITEM) - items, zijin - get_item_num(0, itemtype.ZIJIN), counted]).toEqual([
    got,
    got * price,
    got,
  ])
  expect(page.floats().at(-1)).toBe(Lang[text])
})

test.each(['CS_TOWER_TYAO', 'CS_BUY_ITEM'] as const)(
  'what she has bought is hers and counts, also when the answer to %s says no more than that she has',
  (name) => {
    const { server } = play(undefined, undefined, { [name]: { state: 3 } })
    ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
    // The local server has sold nothing: it must not tell her bag again.
    server.by_hand({ CS_PACK_TYPE_ITEM: {} })
    // The pieces in the bag, and the day's counter, which starts from 0 here.
    const owned = () => [get_item_num(OZ_ITEM.xlzz), retrv('JingJiProxy').asurajjc.pve.buy]
    const [before = 0] = owned()
    ask({ t: OZ_NETS[name], item_id: OZ_ITEM.xlzz, num: 2 })
    expect(owned()).toEqual([before + 2, 2])
    server.faults.add(OZ_NETS[name], 'late')
    // Both answers are late and name no number, so each must be matched with its own request: 2 +
    // 1 + 3 = 6.
    ask({ t: OZ_NETS[name], item_id: OZ_ITEM.xlzz, num: 1 }, { t: OZ_NETS[name], item_id: OZ_ITEM.xlzz, num: 3 })
    clock.step(60_000)
    expect(owned()).toEqual([before + 6, 6])
  },
)

const BOSS_CHALLENGE = 3088

// The counters are read through functions, because this table is built before `play` has run.
test.each([
  ['letters to the asura', 'top1', OZ_ITEM.xlzz, () => retrv('JingJiProxy').asurajjc.pve.buy],
  ['keys to the secret realm', 'top1', OZ_ITEM.mjys, () => retrv('UnionProxy').hasbuy_mjys],
  ['challenges of the boss of an event', 'act155', BOSS_CHALLENGE, () => retrv('Acty2Proxy').actboss_buy],
])('of %s she may buy only so many a day, also where they cost gold', (_, member, item_id, bought) => {
  play(member)
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM }, { t: OZ_NETS.CS_ACTBOSS_MAIN, act_id: 15_500 })
  expect(bought()).toBe(0)
  ask({ t: OZ_NETS.CS_BUY_ITEM, item_id, num: 1 })
  expect(bought()).toBe(1)
})

test('a window that is still open when its event has ended sells nothing', () => {
  const { server } = play('act155')
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  const before = get_item_num(BOSS_CHALLENGE)
  // The event ends on the server after the bag is known; the client still sends its request.
  set_phase(server.world.account('act155').players[1] as Player, 155, 'over')
  ask({ t: OZ_NETS.CS_TOWER_TYAO, item_id: BOSS_CHALLENGE, num: 1, act_id: 15_500 })
  expect(get_item_num(BOSS_CHALLENGE)).toBe(before)
})
