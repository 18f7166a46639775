/*
 * Checks sales, packs, weighted draws and rankings by calling the server's functions directly. A
 * newcomer made afresh before each test carries the state: sales and packs change the bag that
 * `stock` reads back, and scores stay in her world. Within a test the calls build on one another,
 * so their order matters.
 */
import { beforeEach, expect, test } from 'vitest'
import { chance } from '#core/chance'
import type { PackRow } from '#core/tools/packs'
import { DAY } from './calendar'
import type { Visit } from './define'
import { draw } from './draws'
import { bag } from './handlers/bag'
import { newcomer } from './newcomer'
import { choose_prize, deliver_pack } from './packs'
import { ranking } from './ranks'
import { sell } from './wares'
import './handler_files'

let visit: Visit

beforeEach(() => {
  visit = newcomer()
  Object.assign(bag(visit.player), { 901: 25, 902: 0, 903: 0 })
})

const stock = () => [901, 902, 903].map((id) => bag(visit.player)[id] ?? 0)

test.for([
  ['2', {}, 'done', [5, 6, 0]],
  ['3', {}, 'short', [25, 0, 0]],
  ['2', { limit: 2 }, 'sold_out', [25, 0, 0]],
  ['1', { locked: 'later' }, 'bad', [25, 0, 0]],
  ['-1', {}, 'bad', [25, 0, 0]],
  ['0.5', { cost: '' }, 'bad', [25, 0, 0]],
] as const)('buying "%s" more of a ware with %j is %s', ([num, more, outcome, after]) => {
  // One is bought already, so a limit of 2 refuses two more. Without a limit two cost 20 of the 25
  // and bring 6, while three would cost 30. A refusal must leave both bag and count alone.
  const bought = { 7: 1 }
  expect(sell(visit, { id: 7, award: '4#902#3', cost: '4#901#10', ...more }, num, bought).outcome).toBe(outcome)
  expect([stock(), bought[7]]).toEqual([after, outcome === 'done' ? 3 : 1])
})

test.for([
  [1, 'done'],
  [0, 'sold_out'],
] as const)(
  'a pack needs its choice and keeps its limit; of buy_type %i it is %s the next day',
  ([buy_type, next_day]) => {
    const lists = { award_pool_num: 1, normal_award: '4#901#1@4#902#9', award_pool1: '4#902#2|4#903#4' }
    const row = { id: 1, type: 1, buy_num: 1, buy_type, ...lists } as PackRow
    for (const [slot, choice] of [
      [0, 0],
      [2, 0],
      [1, 2],
      [1, -1],
      [1, 'length'],
    ] as const)
      expect(choose_prize(visit, row, slot, choice)).toBe(false)
    expect(deliver_pack(visit, row).outcome).toBe('bad')
    // Choices count from 0, so this is the second of the pool, `4#903#4`. She does not choose
    // again for the next day: the choice has to outlast a delivery.
    choose_prize(visit, row, '1', '1')
    expect([deliver_pack(visit, row).outcome, deliver_pack(visit, row).outcome]).toEqual(['done', 'sold_out'])
    expect(stock()).toEqual([26, 0, 4])
    expect(deliver_pack({ ...visit, now: DAY }, row).outcome).toBe(next_day)
  },
)

test('draws follow the weights, and pity counts on from one request to the next', () => {
  chance.seed(1)
  const rows = [{ rate: 0 }, { rate: 1 }, { rate: 3 }]
  const drawn = draw(rows, 4000)
  // The second row has 1 part in 4, about 1000 of 4000 draws; the rounding below accepts 900 to
  // 1099.
  const [never, seldom = 0] = rows.map((row) => drawn.filter((each) => each === row).length)
  expect([never, Math.round(seldom / 200)]).toEqual([0, 5])
  // A rate of 0 is never drawn by weight, so the rare rows here come from pity alone. Three draws
  // leave 3 misses in `kept`, the second of the next eight is the fifth, and the eleventh leaves
  // 1.
  const pity = { every: 5, rare: ({ rate }: { rate: number }) => !rate, kept: { misses: 0 } }
  const rare = [...draw(rows, 3, pity), ...draw(rows, 8, pity)].flatMap((row, at) => (row.rate ? [] : at + 1))
  expect([rare, pity.kept.misses]).toEqual([[5, 10], 1])
})

test('playing moves her up among residents who stand still, and other members see her', () => {
  const board = { places: 10, best: 1000 }
  const [none, some, top] = [0, 200, 1001].map((score) => ranking(visit, 'lanterns', score, board))
  expect([none?.own.rank, top?.own.rank]).toEqual([0, 1])
  expect(some?.own.rank).toBeGreaterThan(10)
  expect(top?.rows.slice(1).map(({ name }) => name)).toEqual(none?.rows.slice(0, 9).map(({ name }) => name))
  expect(top?.rows.every(({ sid }) => sid === 1)).toBe(true)
  const halfway = { start: visit.now - 10, end: visit.now + 10 }
  const most = (during?: typeof halfway) => ranking(visit, 'kites', 0, { ...board, during }).rows[0]?.point ?? 0
  expect(most(halfway) / most()).toBeCloseTo(0.5, 2)
  expect(most({ start: visit.now + 1, end: visit.now + 10 })).toBe(0)
  // m1 leads here because the call with 1001 left her score in the world that both share.
  expect(ranking(newcomer('m2', 0, visit.world), 'lanterns', 0, board).rows[0]?.name).toBe('m1')
})
