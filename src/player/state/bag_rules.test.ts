/*
 * Checks the order of items in three of the bag's tabs and the arithmetic of raising a charm. Each
 * table of rows is input and expected order at once.
 */
import { expect, test } from 'vitest'
import type { Row } from '#core/tables/ApiTool'
import { BAG_TABS, in_order } from './bag_tabs'
import { charm_cost, charm_room } from './charm'

test.for([
  [
    'use',
    [
      [992, 5, 0, 5],
      [991, 5, 0, 4],
      [9086, 5, 0, 1],
      [30, 5, 3, 6],
      [20, 5, 3, 2],
      [10, 5, 1, 6],
      [8, 5, 2, 1],
      [9, 5, 2, 6],
      [1, 17, 3, 1],
      [2, 5, 0, 6],
    ],
  ],
  [
    'equipment',
    [
      [8, 69, 0, 6],
      [7, 69, 0, 2],
      [1, 3, 0, 1],
      [2, 1, 0, 6],
    ],
  ],
  [
    'fragments',
    [
      [9, 6, 4, 1],
      [8, 6, 4, 6],
      [7, 6, 3, 1],
      [6, 6, 1, 5],
      [4, 6, 1, 2],
      [5, 6, 1, 2],
      [1, 6, 0, 1],
      [2, 6, 0, 6],
    ],
  ],
] as const)('the order of the tab "%s", by id, category, kind and quality', ([kind, rows]) => {
  // Filled in are just the fields that the place functions of these three tabs read.
  const items = rows.map(
    ([id, Category, DebrisCategory, Quality]) => ({ id, Category, DebrisCategory, Quality }) as Row<'EQUIP'>,
  )
  const tab = BAG_TABS.find((each) => each.kind === kind)
  // The rows go in reversed, so a sort that did nothing would fail.
  expect(tab && in_order([...items].reverse(), tab)).toEqual(items)
})

// At 98 two blhz reach 100 and three hxzhu add the rest, 5 in all. At 90 four blhz fall short of
// 100, so no hxzhu count. At 130 the negative distance to 125 becomes 0.
test.for([
  [98, 5, 3, 5, { blhz: 2, hxzhu: 3 }],
  [90, 4, 30, 4, { blhz: 4, hxzhu: 0 }],
  [110, 9, 30, 15, { blhz: 0, hxzhu: 15 }],
  [100, 9, 0, 0, { blhz: 0, hxzhu: 0 }],
  [130, 9, 9, 0, { blhz: 0, hxzhu: 0 }],
] as const)('a charm of %i with %i and %i of the items rises by %i at most', ([charm, blhz, hxzhu, room, cost]) => {
  expect([charm_room(charm, blhz, hxzhu), charm_cost(charm, room)]).toEqual([room, cost])
})
