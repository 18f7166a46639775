/*
 * Checks that a joined proxy forwards to its topic instead of copying it.
 */
import { expect, test } from 'vitest'
import { join } from './topics'

class Counter {
  count = 0
  raise(): void {
    this.count++
  }
}

class Twice extends Counter {
  get twice(): number {
    return 2 * this.count
  }
}

test('a topic keeps one state when it is joined again, with what it inherits', () => {
  const proxy = join({}, join({}, new Twice()), { name: 'x' })
  // Passes through both proxies to the `Twice` object, whose bound `raise` makes it 6.
  proxy.count = 5
  const { raise } = proxy
  raise()
  expect([proxy.count, proxy.twice, proxy.name]).toEqual([6, 12, 'x'])
})
