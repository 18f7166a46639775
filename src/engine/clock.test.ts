/*
 * Checks the game clock by hand: timers are armed, `step` lets time pass, and the order and times
 * of the calls are compared. Steps of `LONG_FRAME` stay below a sixtieth of a second, so they make
 * one single frame.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { clock } from './clock'

// This empties the timers but keeps frame listeners, so a test must remove its own.
beforeEach(() => clock.manual())

/** A frame longer than any delay used here: all of them fall due at once. */
const LONG_FRAME = 16

test('all timers that are due fire in due order within one frame, each at its own time', () => {
  const log: string[] = []
  const note = (name: string) => log.push(`${name}${clock.now()}`)
  clock.after(9, note, null, 'c')
  clock.after(3, note, null, 'a')
  clock.after(3, note, null, 'b')
  clock.every(5, note, null, 'e')
  clock.step(LONG_FRAME)
  // The repeating timer is armed again from its due time: 5, 10, 15, while 20 lies beyond the
  // frame.
  expect(log).toEqual(['a3', 'b3', 'e5', 'c9', 'e10', 'e15'])
  expect(clock.now()).toBe(LONG_FRAME)
})

test('a timer armed inside another counts from there, and 0 ms is never at once', () => {
  const times: number[] = []
  const again = () => {
    times.push(clock.now())
    if (times.length < 4) clock.after(times.length === 2 ? 0 : 4, again)
  }
  clock.after(0, again)
  expect(times).toEqual([])
  clock.step(LONG_FRAME)
  // Any delay below 1 ms counts as 1, hence 1, 1 + 4, 5 + 1 and 6 + 4.
  expect(times).toEqual([1, 5, 6, 10])
})

test('timers may cancel themselves and each other while many are due', () => {
  const fired = vi.fn()
  const ids = [4, 5, 6].map((ms) => clock.after(ms, fired, null, ms))
  const beat = clock.every(1, () => {
    // The next beat is already queued when the callback runs, so cancelling removes it.
    clock.cancel(beat)
    clock.cancel(ids[1] ?? 0)
  })
  clock.step(LONG_FRAME)
  expect(fired.mock.calls).toEqual([[4], [6]])
})

test('owner and arguments reach the callback; a fault in one does not stop the others', () => {
  const errors = vi.spyOn(globalThis, 'queueMicrotask').mockImplementation(() => {})
  const owner = { heard: [] as number[] }
  function hear(this: typeof owner, a: number, b: number) {
    this.heard.push(a, b)
  }
  clock.after(1, () => {
    throw new Error('fault of a callback')
  })
  clock.after(2, hear, owner, 7, 8)
  clock.step(LONG_FRAME)
  expect(owner.heard).toEqual([7, 8])
  expect(errors).toHaveBeenCalledOnce()
  errors.mockRestore()
})

test('frames tell how long they were, until removed', () => {
  const lengths: number[] = []
  const remove = clock.onFrame((dt) => lengths.push(dt))
  clock.step(40)
  remove()
  clock.step(40)
  // 40 ms make two full frames and a rest of about 6.67.
  expect(lengths).toHaveLength(3)
  expect(lengths.reduce((sum, dt) => sum + dt)).toBeCloseTo(40)
})
