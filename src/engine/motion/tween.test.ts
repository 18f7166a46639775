/*
 * Runs chains of changes on a clock moved by hand, so that each expected value follows from the
 * milliseconds stepped. A chain registers itself when made, and time that one of its steps leaves
 * over goes to the next. Changes without duration at the front apply while the chain is still
 * being built, unless it is paused; `call` waits for the clock even there.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { clock } from '../clock'
import { removeTweens, tween } from './tween'

beforeEach(() => clock.manual())

test('a chain runs step by step from the values then current, and ends exactly', () => {
  const target = { x: 0, y: 0.1 }
  const log: unknown[] = []
  tween(target)
    .to({ x: 0.3 }, 100)
    .wait(100)
    .call((word) => log.push(word, target.x), null, 'arrived')
    .set({ x: 50 })
    .to({ x: 100, y: 1 }, 100)
  clock.step(50)
  expect(target.x).toBeCloseTo(0.15)
  clock.step(100)
  expect(target.x).toBe(0.3)
  // At 250 ms in all, the call and `set` have run at 200, so the last step is half done: 50 + 50 *
  // 0.5 = 75. The logged 0.3 shows that the call came before `set`.
  clock.step(100)
  expect(log).toEqual(['arrived', 0.3])
  expect(target.x).toBeCloseTo(75)
  clock.step(50)
  expect(target).toEqual({ x: 100, y: 1 })
})

test('what takes no time and has nothing before it applies at once', () => {
  const target = { x: 0, y: 0, z: 0 }
  tween(target).set({ x: 1 }).to({ y: 2 }, 0).wait(10).set({ z: 3 })
  expect(target).toEqual({ x: 1, y: 2, z: 0 })
  clock.step(10)
  expect(target.z).toBe(3)
})

test('several chains on one object go on side by side; one can be stopped, or all of them', () => {
  const target = { x: 0, y: 0, z: 0 }
  tween(target).to({ x: 100 }, 100)
  const second = tween(target).to({ y: 100 }, 100)
  tween(target).to({ z: 100 }, 100)
  clock.step(10)
  second.stop()
  clock.step(10)
  expect(Object.values(target).map(Math.round)).toEqual([20, 10, 20])
  removeTweens(target)
  clock.step(100)
  expect(Object.values(target).map(Math.round)).toEqual([20, 10, 20])
})

test('a loop starts over without losing time, and stops from inside', () => {
  const target = { x: 0 }
  let rounds = 0
  // Without the `set`, later rounds would go from 10 to 10.
  tween(target, { loop: true })
    .set({ x: 0 })
    .to({ x: 10 }, 10)
    .call(() => {
      if (++rounds === 3) removeTweens(target)
    })
  // Rounds end at 10 and 20 ms; the 5 ms left bring x to 5.
  clock.step(25)
  expect([rounds, Math.round(target.x)]).toEqual([2, 5])
  clock.step(100)
  // Being stopped is noticed before the next step, so `set` does not put x back to 0.
  expect([rounds, target.x]).toEqual([3, 10])
})

test('an endless chain without duration does not hang', () => {
  const call = vi.fn()
  tween({}, { loop: true }).call(call)
  clock.step(1)
  // A round in which no step takes time ends the chain, even with `loop`.
  expect(call).toHaveBeenCalled()
})

test('pause and resume', () => {
  const target = { x: 0 }
  // Paused from the start, even the `set` waits. Paused time is not counted, so x ends at 5 + 100
  // * 0.5 = 55.
  const chain = tween(target, { paused: true }).set({ x: 5 }).to({ x: 105 }, 100)
  clock.step(50)
  expect(target.x).toBe(0)
  chain.resume()
  clock.step(50)
  chain.pause()
  clock.step(50)
  expect(target.x).toBeCloseTo(55)
})

test('each change is told, on its owner', () => {
  const owner = { seen: [] as number[] }
  const target = { x: 0 }
  function note(this: typeof owner) {
    this.seen.push(Math.round(target.x))
  }
  tween(target, { onChange: note, onChangeObj: owner }).to({ x: 3 }, 50)
  clock.step(100)
  // The chain ends at 50 ms, so the rest of the 100 brings no further calls.
  expect(owner.seen).toEqual([1, 2, 3])
})

test.each([
  ['linear', 0.5],
  ['in', 0.25],
  ['out', 0.75],
  ['both', 0.5],
] as const)('ease %s is %d half way', (ease, expected) => {
  const target = { x: 0 }
  tween(target).to({ x: 1 }, 10, ease)
  clock.step(5)
  expect(target.x).toBeCloseTo(expected)
})

test('what cannot be interpolated changes at the end', () => {
  const target = { left: Number.NaN, visible: false }
  tween(target).to({ left: 10, visible: true }, 10)
  clock.step(5)
  // Neither a NaN start nor a boolean end has values between, so both stay untouched until the
  // progress is 1.
  expect(target).toEqual({ left: Number.NaN, visible: false })
  clock.step(5)
  expect(target).toEqual({ left: 10, visible: true })
})
