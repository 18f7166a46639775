import { expect, test, vi } from 'vitest'
import { startEarly } from './early'

test('workers that have been loading are handed out first, and one that could not load never', async () => {
  const made = Array.from({ length: 3 }, () => ({ onerror: null }) as unknown as Worker)
  const [first, second, third] = made
  const hands = { worker: vi.fn(() => made.shift() as Worker), artwork: vi.fn() }
  const { worker } = await startEarly(hands)
  expect(hands.worker).toHaveBeenCalledTimes(2)
  first?.onerror?.({} as ErrorEvent)
  expect([worker(), worker()]).toEqual([second, third])
})
