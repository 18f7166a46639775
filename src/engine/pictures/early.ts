import { type Hands, MOST_WORKERS } from './Workshop'

/** ms in which the browser gets workers under way. It cannot while the page is busy. */
const HEAD_START = 10

/** The same hands with workers that start now, before the page is busy starting, and not when the first picture is ordered. */
export async function startEarly<T extends Hands>(hands: T): Promise<T> {
  const waiting = new Set<Worker>()
  try {
    for (let i = 0; i < MOST_WORKERS; i++) {
      const worker = hands.worker()
      worker.onerror = () => waiting.delete(worker)
      waiting.add(worker)
    }
    // biome-ignore lint/style/noRestrictedGlobals: the game's clock does not run yet
    await new Promise((done) => setTimeout(done, HEAD_START))
  } catch {
    // whoever asks for a worker learns it
  }
  const worker = () => {
    const [first = hands.worker()] = waiting
    waiting.delete(first)
    return first
  }
  return { ...hands, worker }
}
