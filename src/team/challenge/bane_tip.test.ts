/*
 * Checks has_bane for three bosses: one without a setting, one whose setting adds a named
 * attribute, and one whose setting adds something that is no attribute.
 */
import { expect, test } from 'vitest'
import { set_table } from '#core/tables/testing'
import { has_bane } from './bane_tip'

test.each([
  ['none without a setting', 1, false],
  ['an attribute that players know', 3, true],
  ['one that has no name', 12, false],
])('what the screen of a team challenge tells about awakening stars: %s', (_, boss, told) => {
  set_table('FCONFIG', [
    { key: 'zudui3_cs', hero_id: 541, add: '30#70' },
    { key: 'zudui12_cs', hero_id: 614, add: '30#70' },
  ])
  expect(has_bane({ id: 1, boss })).toBe(told)
})
