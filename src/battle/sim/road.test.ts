/*
 * Drives battles step by step through a choice that halts them, then answers it, gives up or
 * replays it. The choice is registered once at load, and the record's `asks` switches it on.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { why_refused } from '#core/battle/check'
import { loadContent } from '../testing/content'
import { team } from '../testing/fight'
import { give, need, run, step } from './road'
import { newBattle, save } from './save'
import type { Battle } from './state'

const hero_data = { 1: team([{}], 1), 2: team([{}], -1) }
const record = { mode: battle_mode.jjc, startTime: 1, hero_data, asks: true }
need('after', (b) => (b.rec.asks && b.round_num < 3 ? { kind: 'tpuse', offer: [4, 5], unasked: { id: 4 } } : null))

/**
 * Once a need is open, step returns without doing anything, so 100 is only an upper bound.
 */
function waiting(): Battle {
  loadContent()
  const b = newBattle(record)
  for (let turn = 0; turn < 100; turn++) step(b)
  return b
}

test('a battle waits for a choice, makes those that nobody is asked for, and its replay asks nothing', () => {
  const b = waiting()
  expect([b.at, b.round_num, b.need?.offer]).toEqual(['after', 1, [4, 5]])
  give(b, 'tpuse', { id: 5 })
  // Rounds 1 and 2 each ask: 5 was given by hand, and run fills in the unasked 4.
  expect(run(b).inputs.map(({ id }) => id)).toEqual([5, 4])
  const replay = newBattle({ ...record, inputs: b.inputs })
  for (let turn = 0; turn < b.steps; turn++) step(replay)
  // The replay's record also carries the inputs, so it is swapped before comparing.
  expect(save({ ...replay, rec: record })).toBe(save(b))
})

test('a battle that waits can be given up', () => {
  const b = waiting()
  give(b, 'giveup')
  step(b)
  expect([b.at, b.fight_result]).toEqual(['over', 2])
})

test('a record with debug inputs does not run', () => {
  expect(why_refused({ ...record, inputs: [{ step: 1, kind: 'debug' }] })).not.toBe('')
})
