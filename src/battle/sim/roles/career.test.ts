/*
 * Checks careers, whose skills come from the CMWDTYPE table instead of the usual skill rows. The
 * rows are set up before the tests and cleared after them, and the battles use a career mode
 * because the career hooks are registered for those modes alone.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { ApiTool } from '#core/tables/ApiTool'
import { table } from '../../testing/content'
import { field, role } from '../../testing/fight'
import { step } from '../road'
import type { Battle } from '../state'
import { ready_skills } from './career'

beforeAll(() => {
  const header = ['id', 'type', 'skill_id', 'cost', 'cd', 'effect', 'point']
  const blow = 'damage#0|0|0|100|0|0|0'
  table(
    'CMWDTYPE',
    header,
    [5, 1, 5, 10, 0, blow, '-1|1|random'],
    [6, 1, 6, 30, 2, blow, '-1|6|all'],
    [7, 1, 7, 30, 0, blow, '-1|1|random'],
    [8, 9381, 4, 0, 3, blow, '-1|1|random'],
    [11, 0, 11, 0, 0, blow, '-1|1|random'],
  )
})
afterAll(() => ApiTool.clear())

const known = (...ids: number[]) => ids.map((skill_id) => ({ skill_id, skill_level: 1 }))
const careers = (mp: number): Battle =>
  field([{ mid: 2, mp, HP: 1e6, skill_list: known(5, 6, 7), mpget_info: { round: 30 } }], [{ skill_list: known(8) }], {
    mode: battle_mode.zdcm,
  })

test('a career knows the skills of its table, the dearest first; who has none at hand at all times gets the plain one', () => {
  const b = careers(30)
  // Skills 6 and 7 both cost 30, so the lower id goes first; 5 costs 10.
  expect(role(b, 1).skills.map(({ skill_id }) => skill_id)).toEqual([6, 7, 5])
  // Skill 8 has a cd, so plain skill 11 is added. Its type 9381 takes level 4 from the row, not
  // the record's 1.
  expect(role(b, -1).skills.map(({ skill_id, skill_level }) => [skill_id, skill_level])).toEqual([
    [8, 4],
    [11, 2],
  ])
  expect([role(b, 1).herotype, role(b, 1).max_mp]).toEqual([1, 30])
})

test('its skills cost mana, and rest for so many rounds after their use', () => {
  const b = careers(30)
  const used: number[] = []
  while (b.round_num < 6) {
    step(b)
    if (b.at === 'strike' && b.attack?.hero_id === 1) used.push(b.attack.skill.skill_id)
  }
  // Using 6 sets nowcd to 3, so 7 fills two strikes.
  expect(used).toEqual([6, 7, 7, 6, 7])
  role(b, 1).mp = 9
  // The cheapest skill costs 10.
  expect(ready_skills(role(b, 1))).toEqual([])
})
