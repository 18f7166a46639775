/*
 * Checks how pieces are matched to slots, how far an advance reaches with a given stock, and what
 * exceed levels add, all on small tables that are set anew before each test.
 */
import { beforeEach, expect, test } from 'vitest'
import { exceed_add } from '#core/battle/power/sources/exceed'
import { set_table } from '#core/tables/testing'
import { plan_advance, unworn, with_piece } from './outfit'

const pieces = (quality: number, ids: number[]) => ({
  hero_type: 1,
  quality,
  ...Object.fromEntries(ids.map((id, place) => [`Equip${place + 1}ID`, id])),
})

beforeEach(() => {
  set_table('HERO', [{ id: 1, HeroType: 'STRENGTH', HP: '900|100', AD: '90|10', AD_Armor: '70|0' }])
  // Quality 3 has no row, so it is the top. Piece 1 fills two slots at quality 1, and piece 7
  // takes the first of them at quality 2.
  set_table('HEROEQUIP', [pieces(1, [1, 1, 3, 4, 5, 6]), pieces(2, [7, 1, 3, 4, 5, 6])])
  set_table('HEROUPGRADE', [
    { quality: 1, upgrade: 5 },
    { quality: 2, upgrade: 9 },
  ])
  set_table('EQUIPCRAFT', [{ id: 7, Expense: 50, Component1: 1, Component1Count: 2 }])
})

const hero = { mid: 1, level: 9, quality: 1, equip: [1, 3, 4, 5, 6] }

test('two slots for the same piece need two, and a new piece replaces only the one in its slot', () => {
  expect(unworn(hero)).toEqual([1])
  expect(with_piece(hero, 1).toSorted()).toEqual([1, 1, 3, 4, 5, 6])
  expect(with_piece({ ...hero, quality: 2, equip: [1, 1, 3, 4, 5, 6] }, 7)).toEqual([1, 3, 4, 5, 6, 7])
})

test.each([
  ['nothing in the bag', 9, 0, 50, 1, []],
  ['one piece, which cannot also be a material', 9, 2, 50, 2, [1]],
  ['too little silver to make the next', 9, 3, 49, 2, [1]],
  ['too low a level for the next', 8, 3, 50, 2, [1]],
  ['enough to reach the top', 99, 9, 99, 3, [3, 50]],
])('an advance with one key: %s', (_, level, owned, silver, quality, amounts) => {
  // The id is the index into the stock: 0 is silver, 1 is the piece, and anything else is not
  // owned. Reaching the top takes one piece 1 for the empty slot and two more, with 50 silver, to
  // make piece 7.
  const plan = plan_advance({ ...hero, level }, ({ id }) => [silver, owned][id] ?? 0)
  expect([plan.quality, plan.cost.map(({ num }) => num)]).toEqual([quality, amounts])
})

test('five exceed levels raise the growth of sixty levels by 5 %, and open their stage alone', () => {
  set_table('HLCYBUFF', [
    { level_advance: 5, att1: '1#1000' },
    { level_advance: 6, att1: '2#1000' },
  ])
  // HP grows by 100 a level: 60 * 100 * 5 % = 300, plus 1000 from stage 5. AD gets 60 * 10 * 5 % =
  // 30.
  expect(exceed_add({ mid: 1, level: 61, exceed_level: 5 })).toEqual({ HP: 1300, AD: 30, AD_Armor: 0 })
})
