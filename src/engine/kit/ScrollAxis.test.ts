/*
 * Drives a ScrollAxis by hand, without stage or clock: drag feeds it pulls with made-up times,
 * release turns them into speed, and rest steps it until it stands.
 */
import { expect, test } from 'vitest'
import { ScrollAxis } from './ScrollAxis'

/** A finger that pulls `distance` each 10 ms. */
function drag(axis: ScrollAxis, ...distances: number[]): number {
  // Only dates the start: release leaves out the distance of the oldest pull it remembers, so
  // three pulls of 20 give 60 px in 30 ms.
  axis.pull(0, 0)
  distances.forEach((distance, i) => {
    axis.pull(distance, (i + 1) * 10)
  })
  return distances.length * 10
}

function rest(axis: ScrollAxis, frame: number): number {
  let time = 0
  while (axis.step(frame)) time += frame
  return time
}

test('beyond an end the content follows at half speed, out and back', () => {
  const axis = new ScrollAxis()
  axis.resize(1000)
  axis.position = 30
  drag(axis, -60, -40)
  // The first pull would reach -30 and is halved to -15; the second counts from the unhalved -30,
  // reaches -70 and gives -35.
  expect(axis.position).toBe(-35)
  axis.pull(100, 30)
  expect(axis.position).toBe(30)
})

test.each([
  ['a quick one flies on', [20, 20, 20], 0, 1000],
  ['held still before the release it stays', [20, 20, 20], 150, 60],
])('a throw: %s', (_, distances, pause, expected) => {
  const axis = new ScrollAxis()
  axis.resize(5000)
  // After a pause of 150 every pull is older than the 100 ms looked back on, so the speed is 0.
  axis.release(drag(axis, ...distances) + pause)
  rest(axis, 16)
  expect(Math.abs(axis.position - expected)).toBeLessThan(60)
})

test('a throw goes equally far at any frame rate', () => {
  const ends = [8, 16, 33].map((frame) => {
    const axis = new ScrollAxis()
    axis.resize(5000)
    axis.release(drag(axis, 20, 20, 20))
    rest(axis, frame)
    return axis.position
  })
  expect(Math.max(...ends) - Math.min(...ends)).toBeLessThan(1)
})

test('what stands beyond an end comes back to it within half a second and never swings past', () => {
  const axis = new ScrollAxis()
  axis.resize(300)
  axis.position = 280
  // The pulls lead to 305, 320 and 335, and the release still heads outward.
  axis.release(drag(axis, 30, 30, 30))
  const places: number[] = []
  // The limit of 2000 keeps a spring that never rests from hanging the test.
  for (let time = 0; axis.step(16) && time < 2000; time += 16) places.push(axis.position)
  expect(Math.min(...places)).toBeGreaterThanOrEqual(300)
  expect(places.length * 16).toBeLessThan(900)
  expect(axis.position).toBe(300)
})

test.each([
  ['what stood within reach stays within', 800, 300],
  ['what code had put beyond stays there', 1200, 1200],
  ['a place before the beginning stays', -50, -50],
])('content that became shorter: %s', (_, position, expected) => {
  const axis = new ScrollAxis()
  axis.resize(1000)
  // Set after the first resize, because the old end of 1000 decides whether 800 or 1200 was within
  // reach.
  axis.position = position
  axis.resize(300)
  expect(axis.position).toBe(expected)
})
