/*
 * Checks the speed and time formulas with plain numbers.
 */
import { expect, test } from 'vitest'
import { as_child } from '#palace/state/records'
import { CHEERED, COURSE, finish_time, metres_at, own_speeds, sum_of } from './rules'

const GAINS = { figure: 50, hero: 50, star: 10, awakened: 1, likes: 100 }

test('her speed is her charm, her generation, her shine, her blood, her skills and the horse', () => {
  const who = { meili: 80, daishu: '_2', shine_star: 2, strengthen_level: 3, skill: [8], skill_level: [4] }
  expect(own_speeds(as_child(who), GAINS)).toEqual([80, 4, 6, 3, 0, 8, 150])
  // Generation _2 gave 5 + 1 - 2 = 4; _6 lies past the fifth and gives 0, so 251 becomes 247.
  expect(sum_of(own_speeds(as_child({ ...who, daishu: '_6' }), GAINS))).toBe(247)
})

test('a cheer saves as much time as it says, whenever it comes', () => {
  // 32000 / 250 is 128 seconds; three cheers save 3 * 8 * 0.2 = 4.8.
  expect([finish_time(250), finish_time(250, 3)]).toEqual([128, 123.2])
  for (const cheers of [
    [12, 48, 84],
    [15, 50, 90],
  ]) {
    expect(metres_at(250, 123.2, cheers)).toBeCloseTo(COURSE)
    expect(metres_at(250, 12 + CHEERED, [12])).toBeCloseTo(250 * (12 + 1.2 * CHEERED))
  }
})
