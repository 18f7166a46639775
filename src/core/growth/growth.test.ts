/*
 * Checks what growth costs and how far a stock carries it, on small made-up tables whose sums can
 * be done by hand. First ladders are asked for a cost and for the highest level that a stock pays
 * for. Then come curves that turn experience into levels, the feeds that fill them, and ladders
 * made from both. Stock is passed in as a function, so the tests share nothing but constant
 * tables.
 */
import { expect, test } from 'vitest'
import { xhcheck } from '#core/names/items'
import { counts, item, type Owned, shortage, silver, sum } from './cost'
import { as_ladder, by_exp, by_exp_segments, fed_level, feed_to, feeds_of, pick, progress, useful } from './curve'
import { by_segments, by_steps, by_totals, can_step, type Ladder, reach, tier_end, together } from './ladder'

/** Silver is number 0. */
const having =
  (stock: Record<number, number>): Owned =>
  ({ id }) =>
    stock[id] ?? 0

const steps = by_steps(4, (level) => [item(7, level + 1), silver(100)])
const totals = by_totals(
  ['4#7#5', '4#7#12', '4#7#12|4#8#3'].map((total, at) => ({ total, at })),
  (row) => [row.at + 1, row.total],
)
/**
 * Level 5 totals 10 + 4 × 2 = 18. From 3 to 7 two levels cost 2 and two cost 3, hence 10 of item
 * 7. The 99 of the last row is never charged, because the line ends there.
 */
const segments = by_segments([
  { lv: 1, cost: '4#7#2', cost_sum: '4#7#10' },
  { lv: 5, cost: '4#7#3|4#8#1', cost_sum: '4#7#18' },
  { lv: 9, cost: '4#7#99', cost_sum: '4#7#30|4#8#4' },
])
const COLUMNS = [
  { level: 1, cost: 2, cost_sum: 6, coin: '1#0#50', coin_sum: '' },
  { level: 4, cost: 9, cost_sum: 12, coin: '', coin_sum: '1#0#150' },
]
const columns = together(by_segments(COLUMNS, { item: 7 }), by_segments(COLUMNS, { key: 'coin' }))

test.each<[string, Ladder, number, number, string]>([
  ['steps', steps, 1, 3, '4#7#5|1#0#200'],
  ['steps beyond the top', steps, 3, 99, '4#7#4|1#0#100'],
  ['steps downwards', steps, 3, 1, ''],
  ['the unlock of totals', totals, 0, 1, '4#7#5'],
  ['totals, of which one is paid in full', totals, 2, 3, '4#8#3'],
  ['the unlock of segments', segments, 0, 1, '4#7#10'],
  ['across two segments', segments, 3, 7, '4#7#10|4#8#2'],
  ['segments that end before the last row', by_segments(COLUMNS, { item: 7, top: 3 }), 2, 4, '4#7#2'],
  ['segments that go on after it', by_segments(COLUMNS, { item: 7, top: 6 }), 4, 9, '4#7#18'],
  ['segments that count silver', by_segments(COLUMNS, { item: 'silver' }), 2, 4, '1#0#4'],
  ['segments beyond the top', segments, 8, 12, '4#7#3|4#8#1'],
  ['from beyond the top', segments, 12, 13, ''],
  ['two columns', columns, 2, 4, '4#7#4|1#0#100'],
])('the cost of %s', (_, ladder, from, to, cost) => expect(ladder.cost(from, to)).toEqual(sum(cost)))

// From 3 to 7 takes 10 of item 7 and 2 of item 8. With 7 of 10 already spent, 3 are left: level 4
// needs 2 and level 5 needs 4, so it ends at 4.
test.each<[string, Record<number, number>, Parameters<typeof reach>[2], number]>([
  ['exactly enough', { 7: 10, 8: 2 }, {}, 7],
  ['one too few', { 7: 9, 8: 2 }, {}, 6],
  ['a thing that only later levels take', { 7: 999 }, {}, 5],
  ['nothing', {}, {}, 3],
  ['the top', { 7: 999, 8: 99 }, { cap: 50 }, 9],
  ['a cap', { 7: 999, 8: 99 }, { cap: 4 }, 4],
  ['a cap below the level', { 7: 999, 8: 99 }, { cap: 2 }, 3],
  ['what another line takes', { 7: 10, 8: 2 }, { spent: [item(7, 7)] }, 4],
])('reach from level 3 ends by %s', (_, stock, limits, level) => {
  expect(reach(segments, 3, limits, having(stock))).toEqual({ level, cost: segments.cost(3, level) })
})

test('the first short entry names the shortage, and a thing that stands twice counts twice', () => {
  const owned = having({ 7: 3, 0: 50 })
  expect(shortage([item(7, 4), silver(99)], owned)).toBe(xhcheck.item)
  expect(shortage([item(7, 3), silver(99)], owned)).toBe(xhcheck.ybi)
  expect(shortage([item(7, 2), item(7, 2)], owned)).toBe(xhcheck.item)
  expect(shortage([item(7, 3), silver(50)], owned)).toBe(xhcheck.can)
})

// From the top the cost is empty and no stock can be short of it, so only the comparison of levels
// keeps `can_step` from saying yes.
test('there is no step at the top or the cap, although it would cost nothing', () => {
  const rich = having({ 7: 99, 0: 999 })
  expect([can_step(steps, 3, 9, rich), can_step(steps, 4, 9, rich), can_step(steps, 2, 2, rich)]).toEqual([
    true,
    false,
    false,
  ])
  expect([0, 6, 7, 20].map(tier_end)).toEqual([7, 7, 14, 21])
})

const feeds = feeds_of([1, 2], [10, 50])

// Without `exact`, a need of 20 that two feeds meet exactly takes a third, while 15 takes two. A
// need beyond the whole stock of 280 takes everything.
test.each<[need: number, exact: boolean, Record<number, number>]>([
  [45, false, { 2: 1 }],
  [15, false, { 1: 2 }],
  [20, false, { 1: 3 }],
  [20, true, { 1: 2 }],
  [75, false, { 1: 3, 2: 1 }],
  [999, false, { 1: 3, 2: 5 }],
  [0, false, {}],
])('a need of %i (exact: %s) from 3 of 10 and 5 of 50', (need, exact, taken) => {
  const picked = pick(need, feeds, exact, having({ 1: 3, 2: 5 }))
  expect(Object.fromEntries(picked.map(({ id, num }) => [id, num]))).toEqual(taken)
})

/**
 * Each number is the total at which a level is left: 49 is level 2, with 49 - 20 = 29 of the 50 -
 * 20 = 30 that it spans.
 */
const left_at = by_exp(
  [20, 50, 70, 200].map((exp, at) => ({ id: at + 1, exp })),
  ({ id, exp }) => [id + 1, exp],
)
const stepped = by_exp_segments([
  { level: 0, exp: 10, exp_sum: 0 },
  { level: 3, exp: 25, exp_sum: 30 },
  { level: 5, exp: 99, exp_sum: 80 },
])

// At the cap or the top the bar stays full on the last step taken: 90 capped at 3 shows 30 of 30,
// the way from 20 to 50.
test.each([
  [left_at, 0, undefined, { level: 1, has: 0, span: 20 }],
  [left_at, 49, undefined, { level: 2, has: 29, span: 30 }],
  [left_at, 50, undefined, { level: 3, has: 0, span: 20 }],
  [left_at, 90, 3, { level: 3, has: 30, span: 30 }],
  [stepped, 60, undefined, { level: 4, has: 5, span: 25 }],
  [stepped, 9999, undefined, { level: 5, has: 25, span: 25 }],
  [by_exp_segments([]), 5, undefined, { level: 0, has: 0, span: 0 }],
])('the bar, case %#', (curve, exp, cap, bar) => expect(progress(curve, exp, cap)).toEqual(bar))

test('feeding may carry beyond its target, or end short of a level', () => {
  const feeding = { curve: left_at, feeds, exp: 25 }
  const over = feed_to(feeding, 3, having({ 2: 4 }))
  // She lacks 25 to reach 50, and a single feed of 50 leads to 75, past the 70 where level 4
  // begins.
  expect([over.level, over.exp, counts(over.cost)]).toEqual([4, 75, { 2: 1 }])
  expect(feed_to(feeding, 3, having({ 1: 2 }))).toMatchObject({ level: 2, exp: 45 })
  expect([fed_level(feeding, having({ 2: 3 })), fed_level(feeding, having({ 2: 99 }))]).toEqual([4, 5])
})

test.each([
  [undefined, 5, 5],
  ['always', 5, 4],
  ['if_even', 5, 4],
  [undefined, 6, 4],
] as const)('fed %s from %i items of which 4 are just enough', (exact, owned, taken) => {
  const line = { curve: by_exp([[1, 100]], ([level = 0, exp]) => [level, exp]), feeds: [{ id: 1, exp: 25 }], exp: 0 }
  const feeding = exact ? { ...line, exact } : line
  expect(counts(feed_to(feeding, 1, having({ 1: owned })).cost)).toEqual({ 1: taken })
  // The ladder must name the cost that feeding takes, or the price shown would differ from the one
  // paid.
  expect(counts(as_ladder(feeding, having({ 1: owned })).cost(0, 1))).toEqual({ 1: taken })
})

test('the useful count leaves out what is chosen of the same feed', () => {
  const small = { id: 1, exp: 10, num: 3 }
  const big = { id: 2, exp: 50, num: 9 }
  // The 3 small ones fill 30: the 101 left need three big ones, 100 need two. The 9 already chosen
  // of the big feed itself do not count.
  expect([131, 130, 20].map((room) => useful([small, big], big, room))).toEqual([3, 2, 0])
})

test('a panel shows what a fed step takes, also of feeds that she lacks', () => {
  const feeding = { curve: left_at, feeds, exp: 25 }
  const short = having({ 1: 2 })
  const ladder = as_ladder(feeding, short)
  // 25 to level 3, and 175 to level 5.
  expect(counts(ladder.cost(2, 3))).toEqual({ 1: 3 })
  expect(counts(ladder.cost(2, 5))).toEqual({ 1: 3, 2: 3 })
  // Two feeds of 10 give only 20 of the 25 she lacks, so the price is shown but the step stays out
  // of reach.
  expect(reach(ladder, 2, {}, short).level).toBe(2)

  const rich = having({ 1: 2, 2: 4 })
  // Three big and both small feeds give 170 of the 175 needed. A fourth big one gives 200, and
  // then the small ones are spared.
  expect(reach(as_ladder(feeding, rich), 2, {}, rich)).toEqual({ level: 5, cost: [item(2, 4)] })
})
