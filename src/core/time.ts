import { clock } from '#engine/clock'

/** The server's clock. It runs on while the page is hidden. */
export const server = {
  /** Server time minus the device's, in ms. Replies set it; until the first one the device's clock counts. */
  ahead: 0,

  /** Milliseconds since 1970. */
  now: (): number => clock.epoch() + server.ahead,

  /** Takes over the server's time, given in seconds. */
  follow(seconds: number): void {
    if (Number.isFinite(seconds)) server.ahead = seconds * 1000 - clock.epoch()
  },
}
