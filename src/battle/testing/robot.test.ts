/*
 * Runs the robot's records in bulk: sound ones under all laws, spoiled ones through why_refused
 * and then to their end.
 */
import { expect, test } from 'vitest'
import { why_refused } from '#core/battle/check'
import type { LaunchRecord } from '#core/battle/record'
import { run } from '../sim/road'
import { newBattle } from '../sim/save'
import { playRandom, randomRecord, spoiledRecord } from './robot'

const BATTLES = 100

test('random battles keep the laws', () => {
  for (let seed = 1; seed <= BATTLES; seed++) expect(playRandom(seed).at).toBe('over')
})

test('a spoiled record is refused, or its battle ends all the same', () => {
  const records = Array.from({ length: 5 * BATTLES }, (_, seed) => spoiledRecord(seed))
  const accepted = records.filter((record) => !why_refused(record)) as LaunchRecord[]
  // More than 25 of the 500 must pass the check, or the loop below would prove next to nothing.
  expect(accepted.length).toBeGreaterThan(BATTLES / 4)
  for (const record of accepted) expect(run(newBattle(record)).at, JSON.stringify(record)).toBe('over')
  // An unspoiled record must pass, so refusals above come from the faults.
  expect(why_refused(randomRecord(1))).toBe('')
})
