/*
 * Plays plain records to their end under the checks of lawful, for whole stage tables and for
 * battles between players.
 */
import { beforeAll, expect, test } from 'vitest'
import { loadContent } from '#battle/testing/content'
import { lawful } from '#battle/testing/laws'
import { battle_mode } from '#core/battle/battle_mode'
import { why_refused } from '#core/battle/check'
import { ApiTool } from '#core/tables/ApiTool'
import { plainRecord } from './record'

beforeAll(() => loadContent())

/**
 * Keys are names in battle_mode, values the tables whose ids serve as its stages.
 */
const STAGES = {
  fuben: 'STAGE',
  temple_test: 'TAIMIAOTESTSTAGE',
  ghDungoen: 'GHTLSTAGE',
  zhuoyao: 'ELFBATTLE',
  tower: 'TOWERSTAGE',
  zudui: 'ACTZUDUISTAGE',
  zdcm: 'ACTZUDUISTAGE',
  huangyu: 'HY_BATTLE',
} as const

test.each(Object.entries(STAGES))('every stage of %s plays to its end from its record', (name, table) => {
  // Read inside the test, since the content is loaded only after the tests are listed.
  const ids = ApiTool.getAPI(table).map(({ id }) => Number(id))
  const stories = ids.filter((id) => {
    const record = plainRecord(battle_mode[name as keyof typeof STAGES], id)
    if (!record) return true
    expect(why_refused(record)).toBe('')
    // The id serves as start time, so stages of a table differ in it and a rerun repeats it.
    expect(lawful({ ...record, startTime: id }, { every: 40 }).at).toBe('over')
    return false
  })
  // A stage without monsters is a story.
  expect(stories.every((id) => ApiTool.getAPINode('STAGE', { id })?.jqid)).toBe(true)
})

test('two players fight each other, with one team or three', () => {
  for (const mode of [battle_mode.jjc, battle_mode.nhjjc]) {
    const record = plainRecord(mode, 0)
    expect(record && lawful({ ...record, startTime: 1 }).at).toBe('over')
  }
})
