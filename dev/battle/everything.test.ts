/*
 * Builds the battle of `everything` from three seeds and checks that it is accepted, that the
 * tables it names are loaded, and that it lasts for more than three rounds.
 */
import { expect, test } from 'vitest'
import { tables_of } from '#battle/sim/tables'
import { loadContent } from '#battle/testing/content'
import { lawful } from '#battle/testing/laws'
import { why_refused } from '#core/battle/check'
import { ApiTool } from '#core/tables/ApiTool'
import { everything } from './everything'

test.each([1, 2, 3])('the battle with everything may run, finds its tables and keeps the laws: seed %i', (seed) => {
  loadContent()
  const record = everything(seed)
  expect(why_refused(record)).toBe('')
  expect(tables_of(record).filter((name) => !ApiTool.getAPI2(name))).toEqual([])
  expect(lawful(record).round_num).toBeGreaterThan(3)
})
