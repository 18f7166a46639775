/*
 * Checks the figures of fight_power against small tables that are set anew before each test. Sums
 * and unit go in directly, so no hero attributes are reckoned here.
 */
import { beforeEach, expect, test } from 'vitest'
import { ApiTool } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { fight_power } from './fight_power'

const ULTIMATE = 101
const BLOW = 102
const LATER = 103

beforeEach(() => {
  ApiTool.clear()
  // Talent 1 keeps the talent factor at 1; with talent 0 no skill would count.
  set_table('HERO', [{ id: 7, Talent: 1 }])
  set_table('SKILLNEW', [
    { id: ULTIMATE, action_s: 'ult' },
    { id: BLOW, action_s: 'atk2' },
    { id: LATER, action_s: 'atk2' },
  ])
  set_table('SKILLNEWGROUP', [
    { skill_id: ULTIMATE, Unlock: 1, LevelupGS: '100|0' },
    { skill_id: BLOW, Unlock: 1, LevelupGS: '0|50' },
    { skill_id: LATER, Unlock: 5, LevelupGS: '100|0' },
  ])
  set_table('SOULZLADD', [{ soul_id: 1, jc: 10 }])
})

const skills = (...levels: [skill_id: number, skill_level: number][]) =>
  levels.map(([skill_id, skill_level]) => ({ skill_id, skill_level }))

// The blow: 0|50 at level 1 gives 50, times 10 and 1 + 75 / 150 is 750; Trigger adds 75 * 10, and
// 1500 * 0.4 = 600. The soul adds 3 * 2 * 10 = 60 to the ultimate's 400. A unit without a star
// passes the Unlock check, as comparing with NaN is false.
test.each([
  ['attributes alone', { HP: 1000, AD: 100 }, undefined, 808],
  ['resistance up to its free measure', { DBF: 9000 }, undefined, 0],
  ['resistance above it', { DBF: 12_000 }, undefined, 20_000],
  ['an ultimate', {}, { mid: 7, skills: skills([ULTIMATE, 3]) }, 400],
  ['a blow, which triggers more often', { Trigger: 75 }, { mid: 7, skills: skills([BLOW, 1]) }, 600],
  ['a skill that needs more stars', {}, { mid: 7, star: 4, skills: skills([LATER, 1]) }, 0],
  ['a soul by the ultimate', {}, { mid: 7, skills: skills([ULTIMATE, 3]), fy_skill: { 1: { level: 2 } } }, 460],
])('power of %s', (_, sums, unit, expected) => {
  expect(fight_power(sums, unit)).toBe(expected)
})
