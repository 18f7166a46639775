/*
 * Checks the drawing order on random floors and the cells that a walk covers. A fixed seed feeds
 * crowd, so a failing floor comes up again on the next run.
 */
import { expect, test } from 'vitest'
import { back_to_front, type Place, path_of } from './depth'

let state = 7
/** Any numbers will do, but the same each time. */
function upto(most: number): number {
  state = (state * 48_271) % 2_147_483_647
  return 1 + (state % most)
}
const behind = (a: Place, b: Place) => a.x + a.x0 <= b.x || a.y + a.y0 <= b.y
const apart = (all: Place[], place: Place) => all.every((other) => behind(place, other) || behind(other, place))

/** As many pieces as find room. */
function crowd(): Place[] {
  const all: Place[] = []
  for (let i = 0; i < 200; i++) {
    const x0 = upto(5)
    const y0 = upto(4)
    const place = { x: upto(19 - x0), y: upto(19 - y0), x0, y0 }
    if (apart(all, place)) all.push(place)
  }
  return all
}

test('nothing is drawn over what stands before it', () => {
  for (let room = 0; room < 100; room++) {
    const order = back_to_front(crowd())
    // A pair that is behind each other both ways stands side by side and may come in either order.
    for (const [i, a] of order.entries())
      for (const b of order.slice(i + 1)) expect(behind(b, a) && !behind(a, b)).toBe(false)
  }
})

test('a walk covers the cells between, whichever way she goes', () => {
  // From 2 to 6 or from 6 to 2, the five cells 2 to 6 are covered.
  expect(path_of(6, 5, 4)).toEqual({ x: 2, y: 5, x0: 5, y0: 1 })
  expect(path_of(2, 5, -4)).toEqual({ x: 2, y: 5, x0: 5, y0: 1 })
})
