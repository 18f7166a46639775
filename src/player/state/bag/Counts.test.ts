/*
 * Checks how counts of items are written, told and asked for again, on a page with a test server
 * and a table of two items. All tests but the last load a bag first, because a count that comes
 * earlier is not kept.
 */
import { beforeEach, expect, test } from 'vitest'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { cs_data } from '#core/net/NetLoader'
import { set_table } from '#core/tables/testing'
import { bag as bag_of } from '#dev/server/handlers/bag'
import { type Playing, play } from '#dev/server/playing'
import type { Player } from '#dev/server/World'
import { clock } from '#engine/clock'

const CAKE = 1
const STAMP = 2
/**
 * Has no row in the table, so no count can be written for it.
 */
const LOST = 3
/**
 * Hands the answer to the page directly, without a request before it.
 */
const load = (...data: object[]): void => notice(OZ_NETS.SC_PACK_TYPE_ITEM, { data })

let page: Playing

beforeEach(() => {
  page = play()
  set_table('EQUIP', [
    { id: CAKE, name: '云片糕', Category: 5, MaxAmount: 0 },
    { id: STAMP, name: '云纹印', Category: 5, MaxAmount: 20 },
  ])
})

// Starting from 5, a count of 30 is cut to the limit of 20 and -3 is raised to 0. What is no
// finite number is refused, so the 5 stays. A `MaxAmount` of 0 sets no limit.
test.each([
  ['more than fits', STAMP, 30, 20],
  ['no limit', CAKE, 1e6, 1e6],
  ['text', CAKE, '7', 7],
  ['less than nothing', CAKE, -3, 0],
  ['no number', CAKE, Number.NaN, 5],
  ['nothing at all', CAKE, undefined, 5],
  ['an unknown item', LOST, 4, 0],
])('a count: %s', (_, id, count, kept) => {
  load({ item_id: CAKE, num: 5 })
  const bag = retrv('PackProxy')
  bag.set_item_num(id, count as number)
  expect([bag.get_item_num(id), bag.get_item_num(String(id))]).toEqual([kept, kept])
  expect(bag.get_pack_type_item('4|5').some(({ item_id }) => Number(item_id) === id)).toBe(kept > 0)
})

test('whoever hears of one item finds all others changed already', () => {
  load({ item_id: CAKE, num: '5' }, { item_id: STAMP, num: 5 })
  page.hush()
  const bag = retrv('PackProxy')
  const seen: number[][] = []
  // Wrapped to read both counts at the moment a note is recorded; afterwards only the final
  // numbers could be seen.
  const push = page.heard.push.bind(page.heard)
  page.heard.push = (...notes) => {
    seen.push([CAKE, STAMP].map(bag.get_item_num))
    return push(...notes)
  }
  // A missing `num` means 1, so the cake goes from 5 to 3 in two steps, and the stamp loses 2. The
  // cake is listed twice but told once.
  bag.change_item([{ item_id: CAKE }, { item_id: String(STAMP), num: '2' }, { item_id: CAKE, num: 1 }])
  expect(seen).toEqual([
    [3, 3],
    [3, 3],
  ])
  expect(page.bodies(OZ_NOTICE.ITEM_NUM_CHANGED)).toEqual([CAKE, STAMP])
})

test('a search keeps to what it has found; a load deletes nothing, not even what was just sold', () => {
  load({ item_id: CAKE, num: 5 })
  const bag = retrv('PackProxy')
  const found = () => bag.get_pack_type_item(5, true).map(({ item_id, num }) => [item_id, num])
  expect([bag.searchbyname('片糕'), bag.searchbyname('糖')]).toEqual([true, false])
  // Both names contain this sign, but only the cake is in the bag yet. The stamp that the next
  // load brings must not slip into the findings.
  bag.searchbyname('云')
  // The load below comes as the answer to this sale, not to a recount, so the cake without a
  // number keeps its 5.
  const sale = { request: { t: OZ_NETS.CS_PACK_SELL_ITEM, item_id: CAKE, num: 1 }, scene: '' }
  notice(
    OZ_NETS.SC_PACK_TYPE_ITEM,
    { data: [{ item_id: STAMP, num: 1 }, { item_id: LOST, num: 1 }, { item_id: CAKE }] },
    sale,
  )
  expect(found()).toEqual([[CAKE, 5]])
  bag.set_item_num(CAKE, 4)
  expect(found()).toEqual([[CAKE, 4]])
  expect(bag.get_item_num(STAMP)).toBe(1)
})

test('a thing is counted again: a bag that was asked for before does not tell, and only that thing can be used up', () => {
  const own = bag_of(page.server.world.players[0] as Player)
  const { recount, get_item_num } = retrv('PackProxy')
  load({ item_id: CAKE, num: 5 }, { item_id: STAMP, num: 5 })
  own[CAKE] = 5
  const counts = [4, 0].map((left) => {
    // Asked while the server still has the old number, so this request must not decide the count.
    cs_data({ t: OZ_NETS.CS_PACK_TYPE_ITEM, skip: true })
    own[CAKE] = left
    recount(CAKE)
    const before = get_item_num(CAKE)
    clock.step(1000)
    return [before, get_item_num(CAKE), get_item_num(STAMP)]
  })
  // The first number is still the old one, as answers come only when the clock moves on. The
  // server's bag has no stamp, yet its 5 stays, since only the cake was recounted.
  expect(counts).toEqual([
    [5, 4, 5],
    [4, 0, 5],
  ])
})

test('a count that comes before the bag is not lost: the bag is asked for once more', () => {
  const bag = retrv('PackProxy')
  bag.set_item_num(CAKE, 9)
  expect(bag.p_items).toBeUndefined()
  load({ item_id: CAKE, num: 5 })
  // The first load has already asked again and cleared the mark, so this one must send nothing.
  load({ item_id: CAKE, num: 5 })
  expect(page.sent(OZ_NETS.CS_PACK_TYPE_ITEM).length).toBe(1)
})
