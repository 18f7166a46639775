import { chance } from '#core/chance'
import { clock } from '#engine/clock'

/** One message of the socket, in either direction. */
export interface Frame {
  action: string
  [field: string]: unknown
}

/** Frames kept for the next login; older ones are dropped. */
const MOST_WAITING = 50

/**
 * Frames that may be lost with the line. They are counted in both directions: after a cut the server hears again what it
 * has not got, and says again what this page has not heard. Neither end takes a frame twice.
 */
export class Delivery {
  /** By this name the server knows the page again. */
  readonly page = clock.epoch().toString(36) + chance.below(36 ** 6).toString(36)
  /** Number of the last frame that came. */
  heard = 0
  /** Number of the last frame that was given, and of the last one that has been on a line. */
  private given = 0
  private written = 0
  /** All that may not have arrived. */
  private failToSend: (Frame & { n: number })[] = []

  /** Keeps a frame that has to wait for the login. */
  wait(frame: Frame): void {
    this.failToSend.push({ ...frame, n: ++this.given })
    if (this.given - this.written > MOST_WAITING) this.failToSend.splice(-MOST_WAITING - 1, 1)
  }

  /** The frame as it is written: with its number. It is kept until it has arrived. */
  count(frame: Frame): Frame {
    const counted = { ...frame, n: ++this.given }
    this.failToSend.push(counted)
    this.written = this.given
    return counted
  }

  /** What the next line has to carry first. */
  again(): readonly Frame[] {
    this.written = this.given
    return this.failToSend
  }

  /** The server has all frames up to that number; one that does not count has all that were written. */
  settle(got = this.written): void {
    while ((this.failToSend[0]?.n ?? Number.POSITIVE_INFINITY) <= got) this.failToSend.shift()
  }

  /** Is the server's frame of that number a new one? */
  take(n: number): boolean {
    const fresh = n > this.heard
    if (fresh) this.heard = n
    return fresh
  }
}
