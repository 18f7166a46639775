/** What belongs to whatever runs now: to this call, or after an `await` to nothing. */
let current: unknown

/**
 * Something that is handed on from a call to what it sets off: the timers that are set within it, and whatever waits for a
 * promise made by `handing`. The engine knows nothing of it.
 */
export const handed = {
  get now(): unknown {
    return current
  },

  /** Runs it with that, and gives back what was there before. */
  on<T>(what: unknown, run: () => T): T {
    const outer = current
    current = what
    try {
      return run()
    } finally {
      current = outer
    }
  },
}

const ready = Promise.resolve()
/** In a turn of its own, after all that waits already. */
const next = (what: unknown): void =>
  void ready.then(() => {
    current = what
  })

class Handing<T> extends Promise<T> {
  readonly #what = current

  // biome-ignore lint/suspicious/noThenProperty: whoever waits comes by here, also with `await`
  override then<R = T, F = never>(
    done?: ((value: T) => R | PromiseLike<R>) | null,
    failed?: ((reason: unknown) => F | PromiseLike<F>) | null,
  ): Promise<R | F> {
    const within =
      <V, A>(go_on: (value: V) => A) =>
      (value: V): A => {
        // An `await` goes on in a turn of its own, which comes right between these two.
        next(this.#what)
        try {
          return handed.on(this.#what, () => go_on(value))
        } finally {
          next(undefined)
        }
      }
    return super.then(done && within(done), failed && within(failed))
  }
}

/** The same promise, but whoever waits for it goes on with what belongs to this call. */
export const handing = <T>(promise: PromiseLike<T>): Promise<T> => new Handing((done, fail) => promise.then(done, fail))
