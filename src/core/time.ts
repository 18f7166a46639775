import { clock } from '#engine/clock'

/** Server time minus the device's, in ms. Replies set it; until the first one the device's clock counts. */
let ahead = 0

/** The server's clock. It runs on while the page is hidden. */
export const server = {
  /** Milliseconds since 1970. */
  now: (): number => clock.epoch() + ahead,

  /** Takes over the server's time, given in seconds. */
  follow(seconds: number): void {
    if (Number.isFinite(seconds) && seconds > 0) ahead = seconds * 1000 - clock.epoch()
  },
}
