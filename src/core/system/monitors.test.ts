import { beforeEach, expect, test } from 'vitest'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { set_table } from '#core/tables/testing'
import { fresh_page, stand_in } from '#core/testing'
import { play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { monitors } from './monitors'
import { cal_need_item } from './recipes'

const SWORD = 1
const HILT = 2
const BLADE = 3
const IRON = 4

/** A sword needs two hilts and a blade; a blade three pieces of iron. */
beforeEach(() => {
  fresh_page()
  set_table('EQUIPCRAFT', [
    { id: SWORD, Expense: 100, Component1: HILT, Component1Count: 2, Component2: BLADE, Component2Count: 1 },
    { id: BLADE, Expense: 50, Component1: IRON, Component1Count: 3 },
    { id: 9, Expense: 1, Component1: 9, Component1Count: 1 },
  ])
})

// Silver adds up over the steps: 100 for the sword and 50 for the blade made on the way, so 150 is
// just enough and 149 is not, though no part is missing. An owned sword is used as it is and costs
// nothing.
test.each([
  ['one hilt is missing', [SWORD, { [HILT]: 1, [IRON]: 3 }, 1000], { can: false, need: { [HILT]: 1 }, ybi: 150 }],
  ['all is there', [SWORD, { [HILT]: 2, [IRON]: 3 }, 150], { can: true, need: {}, ybi: 150 }],
  ['silver is short', [SWORD, { [HILT]: 2, [IRON]: 3 }, 149], { can: false, need: {}, ybi: 150 }],
  ['it is owned', [SWORD, { [SWORD]: 1 }, 0], { can: true, need: {}, ybi: 0, use: { [SWORD]: 1 } }],
  ['it is made of itself', [9, {}, 0], { can: false }],
] as const)('what making a thing takes when %s', (_, [item_id, owned, silver], expected) => {
  stand_in('PackProxy', { get_item_num: (id: number) => (owned as Record<number, number>)[id] ?? 0 })
  stand_in('DataProxy', { get_currency: () => silver })
  expect(cal_need_item([{ item_id, num: 1 }])).toMatchObject(expected)
})

test('a hero of the lineup waits for fragments and silver, and his dot follows both', () => {
  play()
  for (const t of [OZ_NETS.CS_HERO_INFO, OZ_NETS.CS_PACK_TYPE_ITEM]) cs_data({ t })
  cs_data({ t: OZ_NETS.CS_QUEUE_INFO, team_id: 1 })
  clock.step(1000)
  const data = retrv('DataProxy')
  const pack = retrv('PackProxy')
  const [id = 0] = retrv('HeroProxy').get_cqu_data()
  const lit = () => data.get_tishi(`bbu_battle_${id}_star`)
  const fragment = 41_000 + Number(retrv('HeroProxy').get_chero_info(id)?.mid)
  data.set_currency(itemtype.YINBI, 1e9)
  expect(lit()).toBeUndefined()
  // Silver is plentiful by now, but no dot exists until the monitors start; the first look then
  // sets it to 0, for want of fragments.
  monitors.init_data_monitor()
  expect(lit()).toBe(0)
  // Each step builds on the state left by the one before: the dot needs fragments and silver
  // together, so taking away either clears it.
  const steps = [
    () => pack.set_item_num(fragment, 5000),
    () => data.set_currency(itemtype.YINBI, 0),
    () => data.set_currency(itemtype.YINBI, 1e9),
    () => pack.set_item_num(fragment, 0),
    () => notice(OZ_NETS.SC_DATA_AWARD, { awards: [{ type: itemtype.ITEM, id: fragment, shuliang: 5000 }] }),
  ]
  expect(steps.map((step) => [step(), lit()][1])).toEqual([1, 0, 1, 0, 1])
})
