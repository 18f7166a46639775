/** A fault in a callback becomes an uncaught error of its own, so that it is seen and what called it goes on. */
export function report(error: unknown): void {
  queueMicrotask(() => {
    throw error
  })
}
