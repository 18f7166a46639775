/*
 * Mounts a battle log with hand-made records on a test stage and checks what its rows say. Every
 * test starts from a new stage, a fresh page and opened content. The log is added, the stage is
 * stepped once, and only then are the rows read back from the list by their place.
 */
import { beforeEach, expect, test } from 'vitest'
import { Lang } from '#core/tables/Lang'
import { fresh_page } from '#core/testing'
import { Tools } from '#core/tools/Tools'
import { openStage, type TestStage } from '#engine/testing'
import { open_content } from '../testing'
import type { FightLog, FightLogRender } from './FightLogRender'
import { SpecimenLog } from './specimens'

let stage: TestStage

beforeEach(async () => {
  stage = await openStage()
  fresh_page()
  await open_content()
})

// Without `result` the row's result group must be hidden. Otherwise the number is the index into
// `Lang.fight_results`: 0 for the won battle, 1 for the lost one.
test.for<[string, Partial<FightLog>, { result?: number; replay: boolean }]>([
  ['that was stored', { playback: 5 }, { result: 0, replay: true }],
  ['that was not, and has just ended', {}, { replay: false }],
  ['that was not, some time ago', { time: -301, won: false }, { result: 1, replay: false }],
])('the result of a battle %s', ([, more, { result, replay }]) => {
  // A case gives its `time` relative to now, so -301 becomes `s_time - 301`. In the record below,
  // `time` has to stand after `...more`, or the bare offset would overwrite the sum.
  const time = Tools.s_time + (more.time ?? -10)
  const battle: FightLog = { won: true, other: {}, replay: () => {}, ...more, time }
  const log = stage.stage.addChild(new SpecimenLog([{ list: [battle] }]))
  stage.step()
  const row = log.paged.list.element(0) as FightLogRender
  expect(row.result_g.visible ? row.result_t.text : undefined).toBe(
    result === undefined ? result : Lang.fight_results[result],
  )
  expect(row.huifang_b.present).toBe(replay)
})

test('places are told as won or lost by who has won, with or without a sign', () => {
  // Yields +5 won, +5 lost, -5 won, -5 lost. The expected signs alternate with `won`, so the sign
  // of `change` itself must not show through.
  const list = [5, -5].flatMap((change) => [true, false].map((won): FightLog => ({ won, change, other: {} })))
  const log = stage.stage.addChild(new SpecimenLog([{ list }]))
  stage.step()
  const told = list.map((_, place) => (log.paged.list.element(place) as FightLogRender).change_t.text)
  expect(told.map((text) => text.slice(0, 2))).toEqual(['+5', '−5', '+5', '−5'])
})
