import type { Hands } from './Workshop'

/** The same hands, with a worker that starts now and not when the first picture is ordered: it loads while the page is busy. */
export function startEarly<T extends Hands>(hands: T): T {
  let waiting: Worker | null = null
  const worker = () => {
    const first = waiting ?? hands.worker()
    waiting = null
    return first
  }
  try {
    waiting = hands.worker()
    waiting.onerror = () => {
      waiting = null
    }
  } catch {
    // whoever asks for a worker learns it
  }
  return { ...hands, worker }
}
