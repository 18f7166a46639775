/*
 * Checks both ways of drawing by lot: weighted keys, which use the shared chance source, and picks
 * from a list, which follow a seed of their own.
 */
import { expect, test } from 'vitest'
import { chance } from '#core/chance'
import { random } from './random'

test('a key comes as often as it weighs, and never without weight', () => {
  chance.seed(1)
  const drawn: Record<string, number> = {}
  for (let times = 0; times < 4000; times++) {
    const key = random.weight_probability({ a: 1, b: 3, c: 0 }) ?? ''
    drawn[key] = (drawn[key] ?? 0) + 1
  }
  expect(Object.keys(drawn).sort()).toEqual(['a', 'b'])
  expect((drawn.b ?? 0) / (drawn.a ?? 1)).toBeCloseTo(3, 0)
  expect([random.weight_probability({}), random.weight_probability({ a: 0 })]).toEqual([undefined, undefined])
})

test('the same seed draws the same for everybody', () => {
  const draw = (): (number | undefined)[] => {
    // Setting the seed restarts the sequence even at the same value; otherwise the second draw
    // would continue where the first stopped.
    random.rnd = 42
    return [1, 2, 3, 4].map(() => random.rnd_arr([1, 2, 3, 4, 5, 6]))
  }
  expect(draw()).toEqual(draw())
})
