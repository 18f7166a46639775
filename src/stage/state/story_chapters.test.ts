/*
 * Checks, with two small tables of its own, from which level the next section can be read.
 */
import { expect, test } from 'vitest'
import { set_table } from '#core/tables/testing'
import { waiting_section } from './story_chapters'

test('the first section of a chapter opens with it, each further one at a level of its own', () => {
  set_table('JUQING_CHAPTER', [
    { chapter: 1, unlock_level: 5 },
    { chapter: 2, unlock_level: 10 },
  ])
  set_table('JUQING_DETAILS', [
    { avg_type: 1, chapter: 1, unlock_level: 5 },
    { avg_type: 1, chapter: 2, unlock_level: 7 },
    { avg_type: 2, chapter: 1, unlock_level: 12 },
    { avg_type: 2, chapter: 2, unlock_level: 14 },
  ])
  const waits = (avg_type: number, chapter: number, level: number) => !!waiting_section({ avg_type, chapter }, level)
  // Level 1 is enough although both rows say 5, since the first chapter opens at 0.
  expect(waits(0, 0, 1)).toBe(true)
  expect([waits(1, 1, 6), waits(1, 1, 7)]).toEqual([false, true])
  // After 1|2 comes 2|1, the first of its chapter: the chapter's 10 decides, not the section's 12.
  expect([waits(1, 2, 9), waits(1, 2, 10)]).toEqual([false, true])
})
