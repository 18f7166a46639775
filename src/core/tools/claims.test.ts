/*
 * Runs the claim rules on plain objects: the order of a list, the fractional count of marks, and a
 * track step turned into a standing and then a state.
 */
import { expect, test } from 'vitest'
import { by_claim, claim_of, marks_passed, step_standing } from './claims'

test('what is ready comes first and what is claimed last, each in the order that it had', () => {
  const rows = [
    { id: 'claimed', now: 5, need: 5, done: 1 },
    { id: 'no way', now: 4, need: 5, done: 0 },
    { id: 'lower is better', now: 90, need: 10, reached: false, done: 0 },
    { id: 'exact', now: 5, need: 5, done: 0 },
    { id: 'no progress known', done: 0, way: {} },
    { id: 'told', reached: true, done: 0 },
  ]
  // 'open' and 'waiting' share place 1, so 'no progress known', which has a way, stays behind the
  // two without one. 'claimed' has 5 of 5 as well, but `done` is asked first.
  const order = ['exact', 'told', 'no way', 'lower is better', 'no progress known', 'claimed']
  expect(by_claim(rows).map(({ id }) => id)).toEqual(order)
})

// 95 lies between 60 and 100: two marks passed plus 35 / 40 gives 2.875. A mark counts once it is
// equalled, as with 20.
test.for([
  [0, 0],
  [10, 0.5],
  [20, 1],
  [95, 2.875],
  [100, 3],
  [500, 3],
] as const)('%i points pass %d of the marks 20, 60, 100', ([points, passed]) => {
  expect(marks_passed(points, [20, 60, 100])).toBe(passed)
})

test.for([
  [{ bought: false, done: false }, 'done'],
  [{ bought: true, done: false }, 'ready'],
  [{ bought: true, done: true }, 'done'],
] as const)('a step whose free award is claimed, with the paid side %o, is %s', ([paid, state]) => {
  expect(claim_of(step_standing({ reached: true, free: { done: true }, paid }))).toBe(state)
})

test('a step that is reached waits until those before it are claimed', () => {
  expect(claim_of(step_standing({ reached: true, waits: true, free: { done: false } }))).toBe('waiting')
})
