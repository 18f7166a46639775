import { chance } from '#core/chance'
import { clock } from '#engine/clock'

/** One message of the socket, in either direction. */
export interface Frame {
  action: string
  [field: string]: unknown
}

/** Frames kept while nobody is logged in; older ones are dropped. */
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
  private given = 0
  private failToSend: (Frame & { n: number })[] = []

  /** Keeps the frame, with its number, until it has arrived. */
  keep(frame: Frame, waiting: boolean): Frame {
    const counted = { ...frame, n: ++this.given }
    this.failToSend.push(counted)
    if (waiting) this.failToSend = this.failToSend.slice(-MOST_WAITING)
    return counted
  }

  /** The server has all frames up to that number; one that does not count has all that were written. */
  settle(got = this.given): void {
    while ((this.failToSend[0]?.n ?? Number.POSITIVE_INFINITY) <= got) this.failToSend.shift()
  }

  get open(): readonly Frame[] {
    return this.failToSend
  }

  /** Is the server's frame of that number a new one? */
  take(n: number): boolean {
    const fresh = n > this.heard
    if (fresh) this.heard = n
    return fresh
  }
}
