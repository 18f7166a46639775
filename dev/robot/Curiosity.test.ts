/*
 * Checks that boredom outweighs a way home that last led to nothing.
 */
import { expect, test } from 'vitest'
import { Curiosity } from './Curiosity'
import type { Move } from './moves'

const move = (name: string) => ({ name, kind: name }) as Move

// An empty MainScreen is 50 away, so back costs 1 + 0.3 + 50 = 51.3; ten idle looks exceed the
// patience of 8 and take off 1000, against 0 for look.
test('bored, she goes home even when there was nothing to do there last time', () => {
  const curiosity = new Curiosity()
  const back = move('tap back_b')
  const look = move('tap look_b')
  curiosity.look('TeamScreen', [back, look])
  curiosity.made(back)
  curiosity.look('MainScreen', [])
  for (let left = 10; left; left--) curiosity.look('TeamScreen', [back, look])
  expect(curiosity.cost(back)).toBeLessThan(curiosity.cost(look))
})
