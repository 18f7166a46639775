import { clock } from '#engine/clock'

/** The server's clock. It runs on while the page is hidden. */
export const server = {
  /** Server time minus the device's, in ms. Replies set it; until the first one the device's clock counts. */
  ahead: 0,

  /** Milliseconds since 1970. */
  now: (): number => clock.epoch() + server.ahead,

  /**
   * Takes over the server's time, given in seconds. One that was told at some moment since `since` only shows within which
   * bounds the clock is right: it changes no further than that.
   */
  follow(seconds: number, since = clock.epoch()): void {
    if (!Number.isFinite(seconds)) return
    const least = seconds * 1000 - clock.epoch()
    const most = seconds * 1000 - since
    server.ahead = Math.max(least, Math.min(server.ahead, most))
  },
}
