/*
 * Pins down with worked numbers which carriages a standing opens, what speeding up costs and how
 * carriages are sorted.
 */
import { expect, test } from 'vitest'
import { by_turn, type CarriageRecord, open_carriages, speed_price } from './carriages'

test('level, VIP and purchases each open their own carriages', () => {
  // Level 45 stops short of place 8, which needs 60; VIP 4 opens place 9 but not 10, and one
  // purchase opens place 12.
  expect(open_carriages({ level: 45, vip: 4, bought: 1 })).toEqual([1, 2, 3, 4, 5, 6, 7, 9, 12])
})

test('only whole minutes are paid for', () => {
  expect([-400, 59, 60, 359, 360, 3600].map(speed_price)).toEqual([0, 0, 1, 1, 2, 12])
})

test('visits come first by their age, then the free carriages, the used up and the locked', () => {
  const carriages: CarriageRecord[] = [
    { idx: 1, cishu: 0, suo: { by: 'vip', need: 2, param: 0 } },
    { idx: 2, cishu: 3 },
    { idx: 3, cishu: 1 },
    { idx: 4, cishu: 0, id: 12, time: 0 },
    { idx: 5, cishu: 2 },
    { idx: 6, cishu: 0, id: 7, time: 900 },
  ]
  expect(carriages.sort(by_turn).map(({ idx }) => idx)).toEqual([6, 4, 5, 3, 2, 1])
})
