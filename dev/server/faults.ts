import type { NetReply } from '#core/net/order'

/**
 * What can go wrong with an answer. The request is carried out all the same, except for "lost" and for a return code:
 * - lost: the request never arrives; silent: its answer never does
 * - late: the answer comes after the second sending's; twice: both come at the same moment
 * - cut, 500: the connection breaks, the server breaks
 * - page, half, empty: the answer is a web page, half a text, nothing
 * - extra: an item that nobody asked for comes with it; clock: the server's time is an hour ahead
 * - login: the login key is no longer valid; a number: that return code; a function makes another answer of it
 */
export type Fault = (typeof KINDS)[number] | number | ((reply: NetReply) => NetReply)

export const KINDS = [
  ...(['lost', 'silent', 'late', 'twice', 'cut', '500', 'page', 'half', 'empty', 'extra', 'clock', 'login'] as const),
]

/** The faults that wait for a message, by its id or a table's name. */
export class Faults {
  private readonly waiting = new Map<string, Fault[]>()

  /** The next answers to that message go wrong. */
  add(id: string | number, kind: Fault, times = 1): void {
    const list = this.waiting.get(String(id)) ?? []
    this.waiting.set(String(id), [...list, ...Array<Fault>(times).fill(kind)])
  }

  next(id: string | number): Fault | undefined {
    return this.waiting.get(String(id))?.shift()
  }

  clear(): void {
    this.waiting.clear()
  }
}
