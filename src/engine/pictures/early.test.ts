import { expect, test, vi } from 'vitest'
import { startEarly } from './early'

const worker = () => ({ onerror: null }) as unknown as Worker

test('the first worker is the one that has been loading; one that could not load is not handed out', () => {
  const made = [worker(), worker(), worker()]
  const hands = { worker: vi.fn(() => made.shift() as Worker), artwork: vi.fn() }
  const [first, second] = made
  expect(startEarly(hands).worker()).toBe(first)
  const unlucky = startEarly(hands)
  second?.onerror?.({} as ErrorEvent)
  expect(unlucky.worker()).not.toBe(second)
})
