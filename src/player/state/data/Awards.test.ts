/*
 * Sends award lists to a played page and checks where things are booked and in which order the
 * pop-up shows them. Before each test a new page is started and its bag requested; give then
 * delivers a list as the server would.
 */
import { beforeEach, expect, test } from 'vitest'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { cs_data } from '#core/net/NetLoader'
import { type Playing, play } from '#dev/server/playing'
import { clock } from '#engine/clock'

const CAKE = 1001

let page: Playing

beforeEach(() => {
  page = play()
  cs_data({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  clock.step(1000)
  page.hush()
})

const give = (awards: object[], type?: string): void => notice(OZ_NETS.SC_DATA_AWARD, { awards, type })
const shown = () => page.bodies(OZ_NOTICE.POP_VIEW).filter(({ name }) => name === 'PRewardAlert').length

test('of a list with every kind the bag gets its items, and currencies stay as the server has told them', () => {
  const data = retrv('DataProxy')
  const pack = retrv('PackProxy')
  const cakes = pack.get_item_num(CAKE)
  const gold = data.ud_dia
  // A numeric enum has its names among its values too, so only the numbers are kept.
  const kinds = Object.values(itemtype).filter((kind) => typeof kind === 'number')
  give(kinds.map((type) => ({ type, id: CAKE, shuliang: 2 })))
  // The bag gains 4, not 2: ITEM and YUTU both go there, each with 2 under the same id.
  expect([pack.get_item_num(CAKE) - cakes, data.ud_dia]).toEqual([4, gold])
  expect(shown()).toBe(1)
})

test('an energy is counted by its feature, whatever else has its number', () => {
  const plunder = retrv('LueDuoProxy')
  plunder.lueduo = 1
  retrv('PackProxy').set_item_num(OZ_ITEM.ldd, 0)
  give([
    { type: itemtype.ITEM, id: OZ_ITEM.ldd, shuliang: 3 },
    { type: itemtype.HERO, id: OZ_ITEM.ldd, shuliang: 1 },
    { type: itemtype.ITEM, id: CAKE, shuliang: 1 },
  ])
  // The feature's count is 1 + 3 = 4. The hero adds nothing, as energies are reached only through
  // book_item, and the bag stays at 0 because book keeps this item out of its list.
  expect([plunder.lueduo, retrv('PackProxy').get_item_num(OZ_ITEM.ldd)]).toEqual([4, 0])
})

test('guild coins are counted once, whether or not their total comes with them', () => {
  const coins = [{ type: itemtype.JIAZU, id: 0, shuliang: 40 }]
  const held = () => retrv('UnionProxy').user_jiazubi
  const before = held()
  for (let list = 0; list < 2; list++) give(coins)
  expect(held() - before).toBe(80)
  // The total comes first and already holds the third list: 80 + 40 = 120. The list that follows
  // must not make it 160.
  notice(OZ_NETS.SC_DATA_CURRENCY, { totals: { [itemtype.JIAZU]: before + 120 } })
  give(coins)
  expect(held() - before).toBe(120)
})

test('lists are shown one after the other, and what follows them comes last and once', () => {
  const data = retrv('DataProxy')
  const lists = [1, 2, 3].map((shuliang) => [{ type: itemtype.ITEM, id: CAKE, shuliang }])
  give(lists[0] as object[])
  give(lists[1] as object[], 'wait')
  give(lists[2] as object[], 'add')
  notice(OZ_NOTICE.SHOW_AWARD, { notice: OZ_NOTICE.FRESH_VIP })
  // SHOW_AWARD leaves the list on display alone and only adds its follow-up. The list given with
  // add is booked but never queued.
  expect(data.cur_reward).toEqual(lists[0])
  data.get_preward()
  expect([data.cur_reward, page.bodies(OZ_NOTICE.FRESH_VIP).length]).toEqual([lists[1], 0])
  // The first call finds the queue empty and sends the follow-up; the second finds no follow-up
  // left, so it is sent once.
  for (let more = 0; more < 2; more++) data.get_preward()
  expect([data.cur_reward, page.bodies(OZ_NOTICE.FRESH_VIP).length]).toEqual([undefined, 1])
})

test('an empty list is no news, a lone skin takes no place in the queue', () => {
  const data = retrv('DataProxy')
  give([{ type: itemtype.ITEM, id: CAKE, shuliang: 1 }], 'wait')
  const last = data.last_award
  // Returns before last_award is written, hence the check for the very same object.
  give([])
  expect(data.last_award).toBe(last)
  give([{ type: itemtype.SKIN, id: 5, shuliang: 1 }], 'wait')
  expect(data.ud_reward).toEqual(last)
})
