import { clock } from '#engine/clock'

export type Frame = Record<string, unknown>

/** What the server needs of a connection. */
export interface Peer {
  send(text: string): void
  close(): void
}

/** Frames kept for a page whose line is cut, and how long it may stay away. */
const MOST_KEPT = 20_000
const LONGEST_AWAY = 300_000

/** A player's page. All that it says and hears is counted, so that it goes on where a cut line stopped. */
export class ChatMember {
  /** Channel kind > channel. */
  readonly channels = new Map<string, string>()
  /** Number of its last frame. */
  got = 0
  private peer: Peer | null = null
  private left = 0
  private told: { n: number; data: Frame }[] = []

  /** `last`: the number of the last frame that the page has heard, of an earlier server. */
  constructor(
    readonly user_id: number,
    readonly sid: number,
    private last: number,
  ) {}

  get here(): boolean {
    return this.peer !== null
  }

  /** Can it still be told everything that it has missed? */
  get lost(): boolean {
    return this.told.length > MOST_KEPT || (!this.here && clock.epoch() > this.left + LONGEST_AWAY)
  }

  attach(peer: Peer): void {
    if (this.peer !== peer) this.peer?.close()
    this.peer = peer
  }

  leave(peer: Peer): void {
    if (this.peer !== peer) return
    this.peer = null
    this.left = clock.epoch()
  }

  cut(): void {
    this.peer?.close()
  }

  /** It hears this text, whatever it is. */
  shout(text: string): void {
    this.peer?.send(text)
  }

  /** Tells it something that must arrive. */
  say(data: Frame): void {
    const frame = { n: ++this.last, data }
    this.told.push(frame)
    this.send(frame)
  }

  /** Answers something that it asks again and again. */
  reply(data: Frame): void {
    this.send({ data })
  }

  /** The page has heard everything up to that number. */
  settle(heard: number): void {
    this.told = this.told.filter(({ n }) => n > heard)
  }

  repeat(): void {
    for (const frame of this.told) this.send(frame)
  }

  private send(frame: object): void {
    this.shout(JSON.stringify({ got: this.got, ...frame }))
  }
}
