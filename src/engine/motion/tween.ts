import { attempt } from '../attempt'
import { clock } from '../clock'

type Ease = (t: number) => number
type Progress = (progress: number) => void
type Values = Record<string, unknown>

const EASES = {
  linear: (t) => t,
  in: (t) => t * t,
  out: (t) => t * (2 - t),
  both: (t) => (t < 0.5 ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t)),
  sineBoth: (t) => (1 - Math.cos(t * Math.PI)) / 2,
  backIn: (t) => t * t * (2.70158 * t - 1.70158),
  backOut: (t) => 1 + (t - 1) * (t - 1) * (2.70158 * (t - 1) + 1.70158),
} satisfies Record<string, Ease>

type EaseName = keyof typeof EASES

export interface TweenOptions {
  loop?: boolean | undefined
  /** Called after each change of the target, on `onChangeObj`. */
  onChange?: (() => void) | undefined
  onChangeObj?: unknown
  paused?: boolean | undefined
}

interface Step {
  duration: number
  /** Looks up where the step starts from; what it returns is called with the progress, at last with 1. */
  begin(): Progress
}

/** Frames add up to a duration but for this, in ms. */
const ROUNDING = 1e-6

/** All chains that have not ended. */
export const running = new Set<Tween>()

/** A chain of changes of one object, run one after another. */
export class Tween {
  private readonly steps: Step[] = []
  private index = 0
  private elapsed = 0
  private progress: Progress | null = null
  private paused: boolean

  constructor(
    readonly target: object,
    private readonly options: TweenOptions,
  ) {
    this.paused = options.paused ?? false
    running.add(this)
  }

  /** From the values then current to these, in `ms`; with 0 ms at once. */
  to(values: object, ms = 0, ease: EaseName | Ease = 'linear'): this {
    const curve = typeof ease === 'function' ? ease : EASES[ease]
    return this.add(ms, () => this.between(values as Values, curve))
  }

  wait(ms: number): this {
    return this.add(ms, () => () => {})
  }

  set(values: object): this {
    return this.to(values, 0)
  }

  call<A extends unknown[]>(fn: (...args: A) => void, owner: unknown = null, ...args: A): this {
    this.steps.push({ duration: 0, begin: () => () => fn.apply(owner, args) })
    return this
  }

  pause(): this {
    this.paused = true
    return this
  }

  resume(): this {
    this.paused = false
    return this
  }

  /** Does it come to its end by itself? */
  get isPassing(): boolean {
    return !this.paused && !this.options.loop
  }

  /** Ends here: the target keeps the values it has now. */
  stop(): void {
    running.delete(this)
  }

  /** For the clock. What time a step leaves goes to the next one. */
  advance(dt: number): void {
    if (this.paused) return
    this.elapsed += dt
    let idle = 0
    while (running.has(this) && !this.paused) {
      const step = this.steps[this.index]
      if (step) {
        if (!this.run(step)) return
        idle = step.duration ? 0 : idle + 1
      } else if (this.options.loop && idle < this.steps.length) this.index = 0
      else this.stop()
    }
  }

  /** Answers whether the step is over. */
  private run(step: Step): boolean {
    const progress = this.progress ?? step.begin()
    const over = this.elapsed + ROUNDING >= step.duration
    const share = over ? 1 : this.elapsed / step.duration
    this.progress = over ? null : progress
    if (over) {
      this.elapsed = Math.max(0, this.elapsed - step.duration)
      this.index++
    }
    progress(share)
    return over
  }

  private add(ms: number, begin: Step['begin']): this {
    const step = { duration: Math.max(0, ms || 0), begin }
    this.steps.push(step)
    if (!step.duration && !this.paused && this.steps[this.index] === step) this.run(step)
    return this
  }

  private between(values: Values, curve: Ease): Progress {
    const target = this.target as Values
    const changes = Object.entries(values).map(([key, end]) => ({ key, end, start: Number(target[key]) }))
    return (progress) => {
      const share = curve(progress)
      for (const { key, start, end } of changes) {
        if (progress === 1) target[key] = end
        else if (typeof end === 'number' && Number.isFinite(start)) target[key] = start + (end - start) * share
      }
      this.options.onChange?.call(this.options.onChangeObj)
    }
  }
}

/** Starts a chain on `target`; others on the same object go on. */
export function tween(target: object, options: TweenOptions = {}): Tween {
  return new Tween(target, options)
}

/** Stops every chain on `target`, whoever started it. */
export function removeTweens(target: object): void {
  for (const each of running) if (each.target === target) each.stop()
}

clock.onFrame((dt) => {
  for (const each of [...running]) attempt(() => each.advance(dt))
})
