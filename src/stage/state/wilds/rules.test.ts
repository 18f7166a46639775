/*
 * Checks the rules of yield, wages, service and road against small tables that it hands to ApiTool
 * itself, so the expected numbers can be worked out from the rows below. The tables are in place
 * before the first test runs, and the tests share them. They share one district record as well,
 * which therefore has to stay unchanged.
 */
import { expect, test } from 'vitest'
import { get_evil_add } from '#core/battle/power/sources/space'
import { ApiTool } from '#core/tables/ApiTool'
import { as_consort } from '#palace/state/records'
import { district_row, gathered, may_serve, recruit_cost, settle } from './district_rules'
import { clear_way, current, last_won, limits } from './route_rules'

/**
 * The first list names the columns, the others are rows in the same order.
 */
const table = (name: Parameters<typeof ApiTool.add_json>[1], ...data: unknown[][]) =>
  ApiTool.add_json(JSON.stringify({ name: '', data }), name)

table('HY_DISTRICT', ['id', 'type', 'manpower_gy', 'stage_id1'], [1, 0, 40, 0], [101, 1, 0, 0])
table('HY_LABOR_COST', ['stage_id', 'manpower_min', 'cost'], [1, 1, 10], [1, 5, 30])
table(
  'HY_BATTLE',
  ['id', 'type', 'monster_gy', 'hp', 'manpower_limit', 'gy_time_limit'],
  [10_001, 1, 300, 0, 6, 600],
  [10_002, 2, 50, 9000, 7, 1200],
)
table('HUANGYUARMYEVIL', ['stage', 'add'], [1, '1#600|2#8#1'])

const record = { stage: 1, rate: 1.5, time: 1000, outnum: 100, outtime: 8, human_num: 1 }

test('a district gathers by whole minutes, and no more of them than fit', () => {
  expect(gathered(record, 10, 1059)).toEqual({ outnum: 100, outtime: 8 })
  expect(gathered(record, 10, 1060)).toEqual({ outnum: 160, outtime: 9 })
  // 8000 seconds are 133 minutes, but only two more fit below 10: 100 + 2 * 40 * 1.5 = 220.
  expect(gathered(record, 10, 9000)).toEqual({ outnum: 220, outtime: 10 })
  // a clock that is behind takes nothing away
  expect(gathered(record, 10, 500)).toEqual({ outnum: 100, outtime: 8 })
})

test('the minute that has begun goes on when the yield is reckoned', () => {
  // A copy, because settle writes into the record it is given.
  const own = { ...record }
  settle(own, 100, 1090)
  // Of the 90 seconds one minute is reckoned, so time stops at 1060 and the 30 seconds left over
  // count towards the next.
  expect(own).toMatchObject({ outnum: 160, outtime: 9, time: 1060 })
  expect(gathered(own, 100, 1120)).toEqual({ outnum: 220, outtime: 10 })
})

test('ten workers cost what each of them does', () => {
  // Each worker is priced by the number already there: from 3 on, four more cost 10 + 10 + 30 + 30
  // = 80.
  expect([recruit_cost(1, 1, 1), recruit_cost(1, 3, 4), recruit_cost(1, 9, 10)]).toEqual([10, 80, 300])
})

test('everybody serves in a common district of her palace, but only one blood line finds marrow', () => {
  const finder = as_consort({ mid: 1001, avatar: 1_531_101 })
  // The last one is the finder again in palace 1; both districts belong to palace 0, so she is
  // refused twice.
  const others = [as_consort({ mid: 1002, avatar: 31_101 }), as_consort({ ...finder, palace_id: 1 })]
  const serving = (district: number) =>
    [finder, ...others].map((who) => may_serve(who, district_row(district) ?? expect.fail()))
  expect(serving(1)).toEqual([true, true, false])
  expect(serving(101)).toEqual([true, false, false])
})

test('the road goes on behind the last battle that was won', () => {
  expect(current({ stage: 10_001, hp: 120 })).toMatchObject({ row: { id: 10_001 }, left: 120 })
  expect(current({ stage: 10_001, hp: 0 })).toMatchObject({ row: { id: 10_002 }, left: 9000 })
  expect(current({ stage: 10_002, hp: 0 })).toBeUndefined()
  // With nothing won yet the limits are still those of the first battle: 6 workers and 600 / 60 =
  // 10 minutes.
  expect([last_won({ stage: 10_001, hp: 1 }), limits({ stage: 10_001, hp: 1 })]).toEqual([
    10_000,
    { workers: 6, minutes: 10 },
  ])
})

// The factor is enemy by own power, held between 0.2 and 3. 900 against 100 gives 3, so 900 are
// needed, and 450 spent clear 150 of the 300.
test.each([
  // left, enemy, own power, tribute > needed, spent, still left
  [300, 100, 100, 1000, { needed: 300, spent: 300, left: 0 }],
  [300, 100, 1000, 1000, { needed: 60, spent: 60, left: 0 }],
  [300, 900, 100, 450, { needed: 900, spent: 450, left: 150 }],
  [300, 100, 100, 0, { needed: 300, spent: 0, left: 300 }],
])('clearing %i against %i with %i and %i', (left, enemy, own, tribute, expected) => {
  expect(clear_way(left, enemy, own, tribute)).toEqual(expected)
})

test('an evil army adds amounts, and shares of what there is', () => {
  expect(get_evil_add({ evil: 1 })).toEqual({ HP: 600, AD_mul: 0.08 })
})
