import { clock } from '../clock'
import type { Answer, Artwork, Task } from './painter'

/** What paints: a worker, or the page itself where workers cannot paint. */
export interface Hands {
  /** Starts a worker that runs `serve`. */
  worker: () => Worker
  /** The same artwork for the page, loaded only where workers cannot paint. */
  artwork: () => Promise<Artwork>
}

export interface Order {
  /** Takes the order back; false when it is too late. */
  cancel(): boolean
}

interface Job {
  id: number
  task: Task
  priority: number
  done: (answer: Answer | null) => void
}

interface Bench {
  worker: Worker
  jobs: Map<number, Job>
}

export const MOST_WORKERS = 2
/** A worker that has the next job at hand need not wait for a busy page. */
const JOBS_AT_HAND = 2

/**
 * Gives out what is to be painted, the most urgent first, in the order asked among equals. A worker that fails leaves its
 * jobs to the others; when none is left, the page paints one picture a frame.
 */
export class Workshop {
  private readonly waiting: Job[] = []
  private benches: Bench[] = []
  private started = 0
  private serial = 0
  private stopFrames: (() => void) | null = null
  /** What the page itself is painting. */
  private readonly onPage = new Set<Job>()

  constructor(private readonly hands: Hands) {}

  /** `done` hears null when the picture cannot be painted. */
  order(task: Task, priority: number, done: (answer: Answer | null) => void): Order {
    const job = { id: ++this.serial, task, priority, done }
    const index = this.waiting.findIndex((other) => other.priority < priority)
    this.waiting.splice(index < 0 ? this.waiting.length : index, 0, job)
    this.handOut()
    return {
      cancel: () => {
        const place = this.waiting.indexOf(job)
        if (place >= 0) this.waiting.splice(place, 1)
        return place >= 0
      },
    }
  }

  /** Is anything being painted? */
  get busy(): boolean {
    return this.waiting.length + this.onPage.size > 0 || this.benches.some(({ jobs }) => jobs.size > 0)
  }

  private handOut(): void {
    while (this.waiting.length) {
      const bench = this.freeBench()
      if (!bench) break
      const job = this.waiting.shift()
      if (!job) break
      bench.jobs.set(job.id, job)
      bench.worker.postMessage({ id: job.id, task: job.task })
    }
    if (this.waiting.length && !this.benches.length) this.paintOnPage()
  }

  private freeBench(): Bench | null {
    const free = this.benches.find((bench) => !bench.jobs.size)
    if (free) return free
    // without these canvases a worker starts and then cannot paint
    if (typeof OffscreenCanvas !== 'undefined' && this.started < MOST_WORKERS) return this.open()
    return this.benches.find((bench) => bench.jobs.size < JOBS_AT_HAND) ?? null
  }

  private open(): Bench | null {
    this.started++
    try {
      const bench: Bench = { worker: this.hands.worker(), jobs: new Map() }
      bench.worker.onmessage = ({ data }: MessageEvent<{ id: number; answer: Answer | null }>) => {
        const job = bench.jobs.get(data.id)
        bench.jobs.delete(data.id)
        this.handOut()
        job?.done(data.answer)
      }
      bench.worker.onerror = (event) => {
        event.preventDefault()
        this.close(bench)
      }
      this.benches.push(bench)
      return bench
    } catch {
      return this.freeBench()
    }
  }

  private close(bench: Bench): void {
    bench.worker.terminate()
    this.benches = this.benches.filter((other) => other !== bench)
    this.waiting.unshift(...bench.jobs.values())
    this.handOut()
  }

  private paintOnPage(): void {
    this.stopFrames ??= clock.onFrame(() => {
      const job = this.waiting.shift()
      if (job) void this.paintHere(job)
      else {
        this.stopFrames?.()
        this.stopFrames = null
      }
    })
  }

  private async paintHere(job: Job): Promise<void> {
    this.onPage.add(job)
    const answer = await this.paint(job.task)
    this.onPage.delete(job)
    job.done(answer)
  }

  private async paint(task: Task): Promise<Answer | null> {
    try {
      const [artwork, { perform }] = await Promise.all([this.hands.artwork(), import('./painter')])
      return perform(task, artwork)
    } catch (error) {
      console.error(error)
      return null
    }
  }
}
