import { attempt } from './attempt'
import { handed } from './handed'

type Callback<A extends unknown[]> = (...args: A) => void

interface Timer {
  id: number
  due: number
  /** 0: fires once. */
  interval: number
  run: () => void
}

const FRAME = 1000 / 60
/** A page that was frozen without notice goes on where it stood. */
const LONGEST_FRAME = 1000
/** Sums of thirds of a millisecond miss whole numbers by less than this. */
const ROUNDING = 1e-6

/**
 * The game's time, in ms. It moves with the drawn frames, so it stands still while the page is hidden.
 * All timers that are due fire within the frame in due order; while one runs, `now()` is the time it was due.
 */
class Clock {
  private time = 0
  private serial = 0
  /** Latest first. */
  private queue: Timer[] = []
  private frameListeners: ((dt: number) => void)[] = []
  private byHand = false
  private epochStart = 0

  now(): number {
    return this.time
  }

  /** The device's time in ms since 1970. */
  epoch(): number {
    // biome-ignore lint/nursery/noJsRestrictedProperties: this is the door the rule leads to
    return this.byHand ? this.epochStart + this.time : Date.now()
  }

  after<A extends unknown[]>(ms: number, fn: Callback<A>, owner: unknown = null, ...args: A): number {
    return this.arm(ms, 0, () => fn.apply(owner, args))
  }

  every<A extends unknown[]>(ms: number, fn: Callback<A>, owner: unknown = null, ...args: A): number {
    return this.arm(ms, Math.max(1, ms), () => fn.apply(owner, args))
  }

  cancel(id: number): void {
    const index = this.queue.findIndex((timer) => timer.id === id)
    if (index >= 0) this.queue.splice(index, 1)
  }

  /** Calls `fn` for each drawn frame with the ms since the last one. Returns the remover. */
  onFrame(fn: (dt: number) => void): () => void {
    const listener = (dt: number) => fn(dt)
    this.frameListeners = [...this.frameListeners, listener]
    return () => {
      this.frameListeners = this.frameListeners.filter((other) => other !== listener)
    }
  }

  /** For the running engine: one drawn frame. */
  frame(dt: number): void {
    if (!this.byHand) this.advance(Math.min(dt, LONGEST_FRAME))
  }

  /** For tests: time starts at 0 without timers, and only `step` moves it. */
  manual(epoch = 0): void {
    this.byHand = true
    this.epochStart = epoch
    this.time = 0
    this.queue = []
  }

  /** For good: no timer fires any more. */
  stop(): void {
    this.manual(this.epoch())
  }

  /** Lets time pass in frames of a sixtieth of a second, or in late ones. */
  step(ms: number, frame = FRAME): void {
    const end = this.time + ms
    while (end - this.time > frame) this.advance(frame)
    this.advance(end - this.time)
  }

  /** For tests: the device sleeps so long. No timer moves. */
  sleep(ms: number): void {
    this.epochStart += ms
  }

  /** It runs for the same cause as this call. */
  private arm(ms: number, interval: number, callback: () => void): number {
    const what = handed.now
    const run = () => handed.on(what, callback)
    const timer = { id: ++this.serial, due: this.time + Math.max(1, ms || 0), interval, run }
    this.insert(timer)
    return timer.id
  }

  private insert(timer: Timer): void {
    let index = this.queue.length
    while (index > 0 && (this.queue[index - 1]?.due ?? 0) <= timer.due) index--
    this.queue.splice(index, 0, timer)
  }

  private advance(dt: number): void {
    const end = this.time + dt
    for (let next = this.queue.at(-1); next && next.due <= end + ROUNDING; next = this.queue.at(-1)) {
      this.queue.pop()
      this.time = Math.min(next.due, end)
      if (next.interval) {
        next.due += next.interval
        this.insert(next)
      }
      attempt(next.run)
    }
    this.time = end
    for (const listener of this.frameListeners) attempt(() => listener(dt))
  }
}

export const clock = new Clock()
