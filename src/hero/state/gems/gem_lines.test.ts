/*
 * Checks the ladders and curves of gem growth against sums worked out by hand. The first test
 * prices stretches that begin in the middle of a line; the second sets small tables of its own to
 * see where refining stops.
 */
import { expect, test } from 'vitest'
import { item, silver } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { set_table } from '#core/tables/testing'
import { by_rules } from '#dev/server/rows'
import { level_curve, mark_ladder, refine_curve } from './gem_lines'
import { refine_at_once, treasure_curve } from './refining'

const WING = 5
const BANGLE = 1

test('steps in the middle of a line, priced by hand', () => {
  by_rules(() => {
    const wings = (quality: number, from: number, to: number) => mark_ladder({ type: WING, quality }).cost(from, to)
    expect(wings(5, 2, 5)).toEqual([item(7711, 3 + 4 + 4), silver(15_000 + 20_000 + 25_000)])
    expect(wings(6, 29, 32)).toEqual([item(7711, 10 + 20 + 20)])
    expect(mark_ladder({ type: BANGLE, quality: 5 }).cost(9, 12)).toEqual([item(7712, 2 + 4 + 4)])

    // `total` counts from the start of a curve, so a stretch costs the difference of two totals.
    const from_to = ({ total }: { total(level: number): number }, from: number, to: number) => total(to) - total(from)
    expect(from_to(level_curve({ type: BANGLE, quality: 5 }), 3, 6)).toBe(150 + 200 + 250)
    expect(from_to(level_curve({ type: BANGLE, quality: 6 }), 68, 71)).toBe(2000 + 2000 + 4000)
    expect(from_to(refine_curve({ type: BANGLE, quality: 6 }), 239, 241)).toBe(130 + 190)
    expect(from_to(treasure_curve(), 10, 12)).toBe(110 + 120)

    // From the tenth level, 550 points: silver lasts for 250 of the 300 pieces of dust, and the twelfth is at 780.
    const owned = ({ type }: { type: number }) => (type === itemtype.YINBI ? 250_999 : 300)
    // The odd 999 silver must not pay for another piece of dust.
    expect(refine_at_once({ refine_exp: 550 }, owned)).toEqual({ num: 250, level: 12 })
  })
})

test('refining ends at its last level, also where a table goes on', () => {
  set_table('GEMREFLEVEL', [
    { level: 240, exp: 100 },
    { level: 241, exp: 200 },
  ])
  // At 10 a level, level 1300 stands at 13,000. The 50,000 asked for below goes far past that, so
  // 1200 can only come from the cap, as 240 does for quality 5.
  set_table('GEMCSRF', [
    { quality: 6, level: 0, exp: '4#1033#10', exp_sum: '4#1033#0' },
    { quality: 6, level: 1300, exp: '4#1033#10', exp_sum: '4#1033#13000' },
  ])
  expect([5, 6].map((quality) => refine_curve({ type: BANGLE, quality }).level_of(50_000))).toEqual([240, 1200])
})
