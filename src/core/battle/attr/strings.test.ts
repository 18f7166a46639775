/*
 * Checks how attribute strings are parsed, summed and tiered, and how the resulting amounts become
 * display text. A small word table goes into the shared Lang before the tests run, so the expected
 * names and units come from there, while ids 1 and 2 resolve to HP and AD through the real
 * attribute list.
 */
import { beforeAll, expect, test } from 'vitest'
import { Lang } from '#core/tables/Lang'
import { battle_mode } from '../battle_mode'
import { attrshow, get_attr_desc, tyattrsm } from './display'
import { get_attr_num, kxnum2str, num2str, readable } from './numbers'
import { addatt, cal_fd_sx, getatt, getatt2, lei_att } from './strings'

// The three units stand from smallest to largest, as num2str takes index 2 for its sixteen-digit
// step and index 0 for four digits.
beforeAll(() => {
  Object.assign(Lang, {
    attr06: ['万', '亿', '京'],
    fightef06: ['全体'],
    attr03: { HP: ['生命', '生命值'] },
    xz001: '额外',
  })
})

test('attribute strings are read entry by entry', () => {
  expect(getatt2('1#100|2#5#1|999#3')).toMatchObject([
    { attr: 'HP', value: 100, type: 0, per: false },
    { attr: 'AD', value: 5, type: 1, per: true },
    { attr: '999', value: 3 },
  ])
  expect(getatt2('')).toEqual([])
  expect(getatt2('|1|2#x|').map(({ value }) => value)).toEqual([0, 0])
  // 5 and 7 add up to 12 although the second is a percentage, since getatt ignores types.
  expect(getatt('1#5|1#7#1|2#1')).toEqual({ HP: 12, AD: 1 })
})

test.each([
  [0.2 * 3, '0.6'],
  [0.9 - 0.0000000000000001, '0.9'],
  [0.0137, '0.0137'],
  [-0.30000000000000004, '−0.3'],
  [9240, '9,240'],
])('an attribute of %s is shown as %s', (value, shown) => {
  expect(attrshow('AttactSpeed', value)).toBe(shown)
})

test('a later tier replaces what it names again', () => {
  const amounts = (text: string): unknown[] => lei_att(text).map(({ attr, value, type }) => [attr, value, type])
  expect(amounts('1#10|2#5@1#20')).toEqual([
    ['HP', 20, 0],
    ['AD', 5, 0],
  ])
  expect(amounts('1#10@1#20#1')).toHaveLength(2)
})

test('a percentage raises what was summed before it', () => {
  const sum = (text: string): unknown => {
    const sums = { HP: 100 }
    addatt(getatt2(text), sums, { mode: battle_mode.fuben })
    return sums.HP
  }
  // 100 × 1.1 + 50 is 160, but (100 + 50) × 1.1 is 165.
  expect([sum('1#10#1|1#50'), sum('1#50|1#10#1')]).toEqual([160, 165])
})

test('a stepped table adds the levels above a row', () => {
  const rows = [
    { lv: 1, att: '1#1', att_sum: '' },
    { lv: 10, att: '1#5', att_sum: '1#100' },
  ]
  // Level 20 is ten above the row at 10: 100 + 10 × 5. Level 0 lies below the first row and gives
  // nothing.
  expect([10, 20, 0].map((level) => cal_fd_sx(rows, level))).toEqual([{ HP: 100 }, { HP: 150 }, {}])
})

test.each([
  [0.123456, 0.123456],
  [12.3456, 12.35],
  [123.45, 123.5],
  [1234.5, 1235],
])('%d is shown as %d', (value, shown) => {
  expect(get_attr_num(value)).toBe(shown)
})

// 1.5e21 has 22 digits: 16 go to 京 and 4 more to 万, which leaves 15.
test.each([
  [123456789, {}, '1.235亿'],
  [123456789, { yt: 2 }, '1.234亿'],
  [-2500000, {}, '-250万'],
  [1e16, {}, '1京'],
  [1.5e21, {}, '15万京'],
  [999999, {}, '999999'],
  [123456, { len: 100000 }, '12.346万'],
  [12.5, {}, '12.5'],
] as const)('%d is written short', (value, style, text) => {
  expect(num2str(value, style)).toBe(text)
})

test.each([
  ['171968', '171,968'],
  ['-62', '−62'],
  ['-1234.5678', '−1,234.5678'],
  ['12345.67万', '12,345.67万'],
  ['999', '999'],
])('%s reads %s', (number, text) => {
  expect(readable(number)).toBe(text)
})

test('a number with an exponent shows all its digits', () => {
  expect([kxnum2str(1e21), kxnum2str(1e6)]).toEqual(['1000000000000000000000', 1e6])
})

test('composite ids say how much and to whom', () => {
  expect(tyattrsm({ 12001: 5 })).toMatchObject([{ attr: 'HP', val: 0.05, valName: '5%', desc: '全体生命+5%' }])
})

test('skin adds are described where they are worth something', () => {
  // AD is left out for its 0 and nonsense as no attribute; 300 is in hundredths of a percent, so
  // it reads 3%.
  const lines = get_attr_desc({ HP: 10, AD: 0, HP_PCT: 300, nonsense: 5 })
  expect(lines.map(({ text }) => text)).toEqual(['生命值：+10', '\n额外生命值：+3%'])
})
