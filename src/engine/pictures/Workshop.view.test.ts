import { expect, test, vi } from 'vitest'
import { clock } from '../clock'
import type { Answer, Artwork, Task } from './painter'
import { Workshop } from './Workshop'

const RED = '<svg viewBox="0 0 4 4"><rect width="4" height="4" fill="#FF0000"/></svg>'
const artwork: Artwork = {
  draw: (key) => {
    if (key === 'broken') throw new Error('This one cannot be drawn.')
    return RED
  },
  kit: {},
}
const picture = (key: string): Task => ({ kind: 'picture', key, width: 4, height: 4 })

/** Stands for a worker; the test answers or breaks it. */
class Stand {
  static all: Stand[] = []
  onmessage: (event: { data: unknown }) => void = () => {}
  onerror: (event: Event) => void = () => {}
  jobs: { id: number; task: Task }[] = []

  constructor() {
    Stand.all.push(this)
  }

  postMessage(job: { id: number; task: Task }): void {
    this.jobs.push(job)
  }

  answer(): void {
    const job = this.jobs.shift()
    this.onmessage({ data: { id: job?.id, answer: { pixels: new ImageData(1, 1) } } })
  }

  terminate(): void {}
}

function open(): { workshop: Workshop; workers: Stand[]; keys: () => string[] } {
  // A new list for each workshop, set before any worker exists. Workers start only with the first
  // orders and then show up in the `workers` returned here, which is the same array.
  Stand.all = []
  const workshop = new Workshop({
    worker: () => new Stand() as unknown as Worker,
    artwork: async () => artwork,
  })
  const keys = () => Stand.all.flatMap(({ jobs }) => jobs.map(({ task }) => (task as { key: string }).key))
  return { workshop, workers: Stand.all, keys }
}

test('the most urgent picture is painted first, and one that nobody wants any more not at all', () => {
  const { workshop, workers, keys } = open()
  for (const key of ['a', 'b', 'c', 'd', 'e', 'f']) workshop.order(picture(key), 0, () => {})
  const unwanted = workshop.order(picture('unwanted'), 2, () => {})
  workshop.order(picture('urgent'), 1, () => {})
  // Two workers with two jobs each take a to d, so e and f wait. The later two orders go in front
  // of them by priority: unwanted (2), urgent (1), e, f. With unwanted cancelled, the first free
  // place goes to urgent.
  expect(keys().sort()).toEqual(['a', 'b', 'c', 'd'])
  expect(unwanted.cancel()).toBe(true)
  workers[0]?.answer()
  expect(keys()).toContain('urgent')
  // It is no longer waiting, so there is nothing left to take back.
  expect(unwanted.cancel()).toBe(false)
})

test('a worker that fails leaves its pictures to the other, and both to the page', async () => {
  clock.manual()
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const { workshop, workers, keys } = open()
  const answers = Promise.all(
    ['a', 'b', 'broken'].map((key) => new Promise<Answer | null>((done) => workshop.order(picture(key), 0, done))),
  )
  const [first, second] = workers
  first?.onerror(new Event('error'))
  // The first worker held a and broken, the second b. The second has room for one more and takes
  // a, while broken waits.
  expect(second?.jobs).toHaveLength(2)
  second?.onerror(new Event('error'))
  expect(keys().length).toBeGreaterThan(0)
  clock.step(100)
  // The page waits for its artwork, so the jobs it has begun must count as busy although no worker
  // holds them.
  expect(workshop.busy).toBe(true)
  const [a, b, broken] = await answers
  expect(workshop.busy).toBe(false)
  // The drawing that throws is logged and answered with null, and does not stop the other two.
  expect([a?.pixels.width, b?.pixels.width, broken]).toEqual([4, 4, null])
  log.mockRestore()
})
