/*
 * Checks the chances, the compass costs and the time won by damage against the real rules and
 * tables.
 */
import { beforeAll, expect, test } from 'vitest'
import { chance } from '#core/chance'
import { load_tables } from '#dev/server/playing'
import { get_re_time } from './haste'
import { guardian_chance, roll_guardian, tokens_for } from './rules'

beforeAll(load_tables)

// The seed makes the 400 rolls repeatable. At a chance of 0.4 about 160 guardians are expected, so
// more than 120 leaves room for luck.
test('a guardian waits at the more precious maps more often, and where a compass leads', () => {
  expect([1, 5].map((grade) => guardian_chance(grade, false))).toEqual([0.2, 0.4])
  expect(guardian_chance(1, true)).toBeCloseTo(0.35)
  expect([1, 2].map(tokens_for)).toEqual([1, 10])
  chance.seed(1)
  const met = Array.from({ length: 400 }, () => roll_guardian(5, 3, false)).filter(Boolean)
  expect(met.length / 400).toBeGreaterThan(0.3)
  expect(new Set(met)).toEqual(new Set([531, 532]))
})

// 99,999 has five digits and gives 300 seconds; one more digit doubles that.
test('each further digit of damage halves what is left to wait for', () => {
  expect([get_re_time(0), get_re_time(99_999), get_re_time(100_000)]).toEqual([0, 300, 600])
})
