import { clock } from '#engine/clock'

/** The server's clock. It runs on while the page is hidden. */
export const server = {
  /** Server time minus the device's, in ms. Replies set it; until the first one the device's clock counts. */
  ahead: 0,

  /** Milliseconds since 1970. */
  now: (): number => clock.epoch() + server.ahead,

  /**
   * Takes over the server's time, given in seconds. One that was told at some moment since `asked_at` only shows within which
   * bounds the clock is right: it changes no further than that.
   */
  follow(seconds: number, asked_at = clock.epoch()): void {
    if (!Number.isFinite(seconds)) return
    const least = seconds * 1000 - clock.epoch()
    const most = seconds * 1000 - asked_at
    server.ahead = Math.max(least, Math.min(server.ahead, most))
  },
}

/** So often, in ms, somebody who waits looks at the server's clock: the page's timers stand still while the phone sleeps. */
const INTERVAL = 1000

/**
 * Runs it at that time of the server, in seconds, or as soon as the phone wakes if it has slept over it; never within this
 * call. Returns what calls it off.
 */
export function at_time(seconds: number, run: () => void): () => void {
  const left = (): number => Math.max(0, 1000 * seconds - server.now())
  const check = (): void => {
    if (left()) timer = clock.after(Math.min(INTERVAL, left()), check)
    else run()
  }
  let timer = clock.after(Math.min(INTERVAL, left()), check)
  return () => clock.cancel(timer)
}
