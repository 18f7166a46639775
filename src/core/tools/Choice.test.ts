/*
 * Taps the ids 1, 2, 3, 1, 3 in turn on choices with different limits, checking each answer and
 * what stays chosen.
 */
import { expect, test } from 'vitest'
import { Choice } from './Choice'

test.for([
  [2, ['chosen', 'chosen', 'full', 'dropped', 'chosen'], [2, 3]],
  [1, ['chosen', 'chosen', 'chosen', 'chosen', 'chosen'], [3]],
  [0, ['full', 'full', 'full', 'full', 'full'], []],
] as const)('a choice of %i', ([most, answers, ids]) => {
  const choice = new Choice(most)
  expect([1, 2, 3, 1, 3].map((id) => choice.toggle(id))).toEqual(answers)
  expect(choice.ids).toEqual(ids)
})
