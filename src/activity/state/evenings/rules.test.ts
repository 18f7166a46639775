/*
 * Checks the counting of the evenings against the real task table: for each row it builds a player
 * who has done exactly what `canshu` names, and expects the row to be ready.
 */
import { expect, test } from 'vitest'
import { ApiTool } from '#core/tables/ApiTool'
import { is_ready } from '#core/tools/claims'
import { read_table } from '#dev/content/source'
import { type EveningTask, evening_counts, evening_standing, parts_of } from './rules'

/** Just what the row names, and no more. */
function exactly(task: EveningTask) {
  const [first = 0, second = 0] = parts_of(task)
  const deeds = {
    stage1: second,
    stage2: second,
    paiming: first,
    challenge: first,
    hz: first,
    mn: first,
    heart: { [second]: first },
    nichang: first,
  }
  // As many heroes as the first part says, each at the level of the second: "3|5" gives three
  // heroes of level 5, so `at_least` counts 3 at level 5.
  const heroes = Array.from({ length: first }, () => ({ quality: second, star: second }))
  return evening_counts(deeds, first, heroes)
}

// The length is checked too, since an empty table would leave nothing missed and pass.
test('whoever comes just as far as a task of the evenings names has done it', () => {
  ApiTool.add_json(JSON.stringify(read_table('ACTHUYAOTASK')), 'ACTHUYAOTASK')
  const tasks = ApiTool.getAPI('ACTHUYAOTASK')
  const missed = tasks.filter((task) => !is_ready(evening_standing(task, exactly(task), [])))
  expect([tasks.length > 0, missed]).toEqual([true, []])
})
