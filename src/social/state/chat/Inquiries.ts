import type { Request } from '#core/names/messages'
import { NetLoader } from '#core/net/NetLoader'
import { items_of, type NetReply, succeeded } from '#core/net/order'
import { clock } from '#engine/clock'
import type { Inquiry } from './message'

type Hear = (answer: object | undefined) => void

interface Pending {
  request: Request
  sent: boolean
  hearers: Hear[]
}

/** So long an answer stands for equal questions, however many messages raise them. */
const FRESH = 5000
/** However much others say, no two questions are closer than this, and no more of them wait. */
const PAUSE = 200
const MOST_WAITING = 50

/** What other players say proves nothing. These questions ask the game server what is true of it. */
export class Inquiries {
  readonly #pending = new Map<string, Pending>()
  readonly #answers = new Map<string, object | undefined>()
  #pausing = false

  /** Tells what the game server answers; nothing when it refuses or can't be reached. */
  inquire<Answer extends object>({ request }: Inquiry<Answer>, then: (answer: Answer | undefined) => void): void {
    const topic = JSON.stringify(request)
    const pending = this.#pending.get(topic)
    if (this.#answers.has(topic)) then(this.#answers.get(topic) as Answer | undefined)
    else if (pending) pending.hearers.push(then as Hear)
    else if (this.#pending.size < MOST_WAITING) {
      this.#pending.set(topic, { request, sent: false, hearers: [then as Hear] })
      this.#ask_next()
    }
  }

  #ask_next(): void {
    const next = [...this.#pending].find(([, { sent }]) => !sent)
    if (this.#pausing || !next) return
    const [topic, pending] = next
    pending.sent = true
    this.#pausing = true
    clock.after(PAUSE, () => {
      this.#pausing = false
      this.#ask_next()
    })
    const cb = (reply?: NetReply) => this.#settle(topic, reply)
    NetLoader.GET_OZ_LOADER({ type: 'net', nop: true, param: { ...pending.request, skip: true }, cb })
  }

  #settle(topic: string, reply?: NetReply): void {
    const answer = succeeded(reply) && reply ? items_of(reply)[0] : undefined
    const hearers = this.#pending.get(topic)?.hearers ?? []
    this.#pending.delete(topic)
    this.#answers.set(topic, answer)
    clock.after(FRESH, () => this.#answers.delete(topic))
    for (const hear of hearers) hear(answer)
  }
}
