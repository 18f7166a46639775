import { beforeEach, describe, expect, test, vi } from 'vitest'
import { clear_proxies } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool } from '#core/tables/ApiTool'
import { stand_in } from '#core/testing'
import { awards } from './awards'
import { levels } from './levels'
import { get_item_num } from './owned'
import { get_item_info, get_item_name, get_item_res } from './things'

const bag: Record<number, number> = {}
const money: Record<number, number> = {}
const change_item = vi.fn()
const change_currency = vi.fn()

beforeEach(() => {
  clear_proxies()
  vi.clearAllMocks()
  // Without this, what one test owns would still be there in the next, since the records live as
  // long as the module.
  for (const store of [bag, money]) for (const id of Object.keys(store)) delete store[Number(id)]
  stand_in('PackProxy', { get_item_num: (id: number | string) => bag[Number(id)] ?? 0, change_item })
  stand_in('DataProxy', { get_currency: (kind: number) => money[kind], change_currency })
})

describe('award texts', () => {
  // Each row is a text and then its entries as kind, id and count. A missing count is 1, while a
  // negative, infinite or unreadable one is 0. A part without a readable kind and id gives no
  // entry, and the others still count. Spreading an empty list means that no entry is expected.
  test.each([
    ['4#617#5|1#0#300', [4, 617, 5], [1, 0, 300]],
    ['4|617|5#1|0|300', [4, 617, 5], [1, 0, 300]],
    ['4|617|5', [4, 617, 5]],
    ['', ...[]],
    [undefined, ...[]],
    [0, ...[]],
    ['4#617', [4, 617, 1]],
    ['4#617#x', [4, 617, 0]],
    ['4#617#-5', [4, 617, 0]],
    ['4#617#Infinity', [4, 617, 0]],
    ['4#abc#5|4#618#2', [4, 618, 2]],
    ['|4#618#2|', [4, 618, 2]],
    ['999#1#2', [999, 1, 2]],
  ])('%s', (text, ...entries) => {
    expect(awards.get_award(text).map(({ type, id, num }) => [type, id, num])).toEqual(entries)
  })

  test('other separators, the weight of a draw, the state of a gem', () => {
    expect(awards.get_award('4|617|5|20#4|618|1|80', '#', '|').map(({ rate }) => rate)).toEqual([20, 80])
    // For a gem, the numbers after the count fill the gem fields in their order; for other kinds
    // the first of them is the weight.
    expect(awards.get_award('26#101#1#3#0#2#5#40')[0]).toEqual({
      type: 26,
      id: 101,
      num: 1,
      refine_level: 3,
      wing_level: 0,
      talent_star: 2,
      star: 5,
      level: 40,
    })
    // An empty price is still an entry, so callers can read its fields without asking first.
    expect(awards.get_cost('')).toEqual({ type: 4, id: 0, num: 0 })
  })

  test('what a thing is called and looks like, also when its table does not know it', () => {
    ApiTool.add_json('{"name":"","data":[["id","name"],[617,"云片糕"]]}', 'EQUIP')
    ApiTool.add_json('{"name":"","data":[["id","hero_name"],[101,"陆迟笔"]]}', 'HERO')
    // Kind and id may be texts. Where no row or no such kind is found, the id itself serves as the
    // name.
    expect([get_item_name(4, 617), get_item_name('7', '101'), get_item_name(4, 1), get_item_name(999, 1)]).toEqual([
      ...['云片糕', '陆迟笔', '1', '1'],
    ])
    expect([get_item_res(4, 617), get_item_res(7, 101), get_item_res(999, 1)]).toEqual([
      ...['item617_png', 'sctx101_png', 'item1_png'],
    ])
    // a device has no item but its fragment, and is not marked as a piece
    ApiTool.add_json('{"name":"","data":[["id","unlock_cost"],[1,"4#45001#20"]]}', 'URGENTMAIN')
    expect(get_item_res(44, 1)).toBe('item45001_png?piece:false')
    expect(get_item_info(4, 1)).toBeUndefined()
  })
})

test('equal things are counted together in a new list, whatever the count is called', () => {
  const list = [
    { type: 4, id: 617, shuliang: 5 },
    { type: 4, id: 617, shuliang: 10 },
    { type: 2, id: 0, shuliang: 3 },
  ]
  // 5 and 10 of item 617 become 15 at the place of the first; the other kind keeps its 3.
  expect(awards.costhb(list, { numkey: 'shuliang' }).map((entry) => entry.shuliang)).toEqual([15, 3])
  // The sum is written to a copy, so the list passed in keeps its 5.
  expect(list[0]?.shuliang).toBe(5)
})

test('subtracting changes the first list, stops at 0 and ignores what it lacks', () => {
  const list = awards.get_award('4#617#12|1#0#300')
  awards.costc(list, awards.get_award('4#617#5|1#0#999|4#5#5'))
  // 12 - 5 leaves 7. 300 - 999 stops at 0, and that entry stays in the list.
  expect(list.map((entry) => entry.num)).toEqual([7, 0])
})

test('owned counts: energies of features that are not there are 0, broken counts too', () => {
  bag[617] = 4
  money[1] = Number.NaN
  expect([get_item_num('617'), get_item_num(5), get_item_num(0, 1), get_item_num(OZ_ITEM.jingli)]).toEqual([4, 0, 0, 0])
  expect(awards.checkCostHas(awards.get_award('4#617#4'))).toBe(true)
  expect(awards.checkCostHas(awards.get_award('4#617#4|2#0#1'))).toBe(false)
})

test('spent things leave the bag, money its purse; gems leave by their own reply', () => {
  // An entry without a kind is an item. The currency passes with id 0, because only items need an
  // id. The gem is in neither group, and the last entry has no count, which reads as 0, so both
  // are left out.
  awards.check_xh([{ item_id: '617', num: 2 }, { type: 1, id: 0, num: 300 }, { type: 26, id: 5, num: 1 }, { id: 7 }])
  expect(change_item.mock.calls).toEqual([[[{ item_id: 617, num: 2 }]]])
  expect(change_currency.mock.calls).toEqual([[1, -300]])
})

test.each<[string, Parameters<typeof awards.check_xh>[0], [number, number][]]>([
  ['one thing', { id: '617', num: '2' }, [[617, 2]]],
  [
    'a text',
    '4#617#2|4#618#1',
    [
      [617, 2],
      [618, 1],
    ],
  ],
  [
    'a list of texts',
    ['4#617#2', '4#618#1'],
    [
      [617, 2],
      [618, 1],
    ],
  ],
  [
    'an entry without a thing',
    [
      { id: 0, shuliang: 5 },
      { id: 617, shuliang: 1 },
    ],
    [[617, 1]],
  ],
])('a cost is paid whatever form it comes in: %s', (_form, cost, paid) => {
  awards.check_xh(cost)
  // The calls are nested as call, arguments, list of items; flattening twice leaves the items.
  expect(change_item.mock.calls.flat(2)).toEqual(paid.map(([item_id, num]) => ({ item_id, num })))
})

describe('stepped level tables', () => {
  // `cost_sum` is the whole cost up to `lv`, and `cost` is that of each further level until the
  // next row: 10 + 4 × 2 = 18 things at level 5, and 18 + 4 × 5 = 38 at level 9. The last row has
  // no further cost, so level 99 costs as much as 9.
  const rows = [
    { lv: 1, cost_sum: '4#617#10', cost: '4#617#2|1#0#100' },
    { lv: 5, cost_sum: '4#617#18|1#0#400', cost: '4#617#5' },
    { lv: 9, cost_sum: '4#617#38|1#0#400', cost: '' },
  ]
  const exp = [
    { level: 0, exp_sum: 0, exp: 10 },
    { level: 10, exp_sum: 100, exp: 50 },
    { level: 20, exp_sum: 600, exp: 0 },
  ]

  test.each([
    [0, []],
    [1, [10]],
    [3, [14, 200]],
    [5, [18, 400]],
    [99, [38, 400]],
  ])('cost up to level %d', (level, counts) => {
    expect(levels.cal_fd_cost(rows, level).map((entry) => entry.num)).toEqual(counts)
  })

  // The scarcer of the two decides: 7 things last for three levels at 2 each, but 150 silver for
  // only one at 100 each, so level 1 gets to 2. From level 5 on no silver is needed. At the last
  // row the answer is 0, not the level.
  test.each([
    [1, 100, 1000, 9],
    [1, 7, 300, 4],
    [1, 7, 150, 2],
    [1, 0, 0, 1],
    [5, 10, 0, 7],
    [9, 100, 1000, 0],
  ])('from level %d with %d things and %d silver up to %d', (level, things, silver, reached) => {
    bag[617] = things
    money[1] = silver
    expect(levels.cal_fd_max3(rows, level)).toBe(reached)
  })

  // Level 10 starts at 100 and each level from there takes 50, so 149 is still 10 and 150 is 11.
  // Totals outside the table stop at its ends.
  test.each([
    [-1, 0],
    [99, 9],
    [149, 10],
    [150, 11],
    [9999, 20],
  ])('%d experience is level %d', (total, level) => {
    expect(levels.cal_fd_max2(exp, total)).toBe(level)
    if (total > 0 && total < 600) expect(levels.cal_fd_val(exp, level, 'exp')).toBeLessThanOrEqual(total)
  })

  test('the stock of one thing carries on from what was paid', () => {
    bag[617] = 9
    // Level 3 has cost 10 + 2 × 2 = 14 things. With the 9 owned that is 23: 18 reach level 5, and
    // the other 5 pay for one more. The purse is empty, so silver plays no part here.
    expect(levels.cal_fd_max(rows, 3, { id: 617, type: 4 })).toBe(6)
  })
})

test('what was spent is told as a list, as a text or as counts by item', () => {
  const spent = [{ type: 4, id: 617, num: 5 }]
  // An object with none of the fields `id`, `item_id` and `type` is read as counts by item id.
  const told = [{ item_id: 617, num: 5 }, '4#617#5', { 617: 5 } as object]
  for (const cost of told) expect(awards.arr2cost([cost])).toEqual(spent)
})
