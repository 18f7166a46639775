import type { NoticeBodies } from '#core/names/notice-bodies'
import { attempt } from '#engine/attempt'

export interface Notification {
  readonly name: string
  readonly body: unknown
  /** By convention the S_NAME of the view meant, or a kind word. */
  readonly type: unknown
}

/** Hears the notices it lists for as long as it is registered. */
export interface Mediator {
  listNotificationInterests(): readonly string[]
  handleNotification(note: Notification): void
}

type Execute = (note: Notification) => void

/**
 * Carries every notice. Delivery is synchronous: the command of that name first, then the mediators in the order
 * they came; `sendNotification` returns when all have run. Notices sent by a handler are delivered at once, in between.
 * A handler that fails is reported and stops nobody.
 */
class ApplicationFacade {
  private commands = new Map<string, Execute>()
  private listeners = new Map<string, readonly Mediator[]>()
  private readonly live = new Set<Mediator>()
  /** What nobody has answered, while further commands are still to come. */
  private held: Notification[] | null = null

  /** A name has one command for the whole page. */
  registerCommand(name: string, execute: Execute): void {
    if (this.commands.has(name)) throw new Error(`Two commands for notice ${name}`)
    this.commands.set(name, execute)
  }

  registerMediator(mediator: Mediator): void {
    if (this.live.has(mediator)) return
    this.live.add(mediator)
    for (const name of new Set(mediator.listNotificationInterests()))
      this.listeners.set(name, [...(this.listeners.get(name) ?? []), mediator])
  }

  /** Does a feature act on that notice? */
  hasCommand(name: string): boolean {
    return this.commands.has(name)
  }

  /** May one act on it, as far as is known yet? */
  mayHaveCommand(name: string): boolean {
    return this.held !== null || this.commands.has(name)
  }

  /** From now on it hears nothing, not even the notice that is being delivered. */
  removeMediator(mediator: Mediator): void {
    if (!this.live.delete(mediator)) return
    for (const [name, list] of this.listeners) {
      if (!list.includes(mediator)) continue
      const rest = list.filter((other) => other !== mediator)
      if (rest.length) this.listeners.set(name, rest)
      else this.listeners.delete(name)
    }
  }

  /** Further commands will come: until `deliver`, notices without one wait for it. */
  hold(): void {
    this.held ??= []
  }

  /** Every command is there: those that have come late hear what was meant for them, in order. */
  deliver(): void {
    const held = this.held ?? []
    this.held = null
    for (const note of held) this.execute(note)
  }

  private execute(note: Notification): void {
    const command = this.commands.get(note.name)
    if (command) attempt(() => command(note))
    else this.held?.push(note)
  }

  sendNotification(name: string, body?: unknown, type?: unknown): void {
    const note = { name, body, type }
    this.execute(note)
    for (const mediator of this.listeners.get(name) ?? [])
      if (this.live.has(mediator)) attempt(() => mediator.handleNotification(note))
  }

  /** For tests: nobody listens any more. */
  clear(): void {
    this.commands.clear()
    this.listeners.clear()
    this.live.clear()
    this.held = null
  }
}

export const facade = new ApplicationFacade()

/** A notice's body, which may be left out where it may be absent, and its type. */
type Content<Body> = undefined extends Body ? [body?: Body, type?: unknown] : [body: Body, type?: unknown]

/** Sends a notice, an OZ_NOTICE with its body; or an answer of the server by its SC_ name. */
export function notice<N extends keyof NoticeBodies>(name: N, ...content: Content<NoticeBodies[N]>): void
export function notice(name: `${string}_1`, answer: unknown, to?: object): void
export function notice(name: string, body?: unknown, type?: unknown): void {
  facade.sendNotification(name, body, type)
}
