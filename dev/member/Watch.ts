import { logged } from '#core/log'
import { views } from '#core/views/registry'
import { ViewTool } from '#core/views/ViewTool'
import { animations } from '#engine/motion/animations'
import { resources } from '#engine/pictures/resources'

/** Logged as errors: a view that waits for its turn, a request that was sent again, the test runner's echo of an exception. */
const HARMLESS = /^(禁止同时进行2项预加载|repeat api|Error: Uncaught )/

const told = (what: unknown): string => (what instanceof Error ? (what.stack ?? what.message) : String(what))

/** Hears what goes wrong in the page, and knows whether it waits for code or pictures, until it ends. */
export class Watch {
  /** How many views are being fetched, and pictures painted for which somebody waits. */
  fetching = 0
  private readonly faults = new Set<string>()
  private readonly undo: (() => void)[] = []

  constructor() {
    const { load } = views
    const { load: paint } = resources
    const { load: animate } = animations
    const { oz_image: show } = ViewTool
    this.borrow(views, { load: (...order) => this.count(load(...order)) })
    this.borrow(resources, { load: (...order) => this.count(paint.apply(resources, order)) })
    this.borrow(animations, { load: (...order) => this.count(animate(...order)) })
    this.borrow(ViewTool, { oz_image: (...order) => this.count(show(...order)) })
    this.borrow(logged, { error: this.note })
    this.borrow(console, { error: (...parts) => this.note(parts.map(told).join(' ')) })
    const hear = (event: Event) => {
      this.note(event instanceof ErrorEvent ? (event.error ?? event.message) : (event as PromiseRejectionEvent).reason)
      event.preventDefault()
    }
    for (const type of ['error', 'unhandledrejection']) {
      window.addEventListener(type, hear)
      this.undo.push(() => window.removeEventListener(type, hear))
    }
  }

  readonly note = (what: unknown): void => {
    if (!HARMLESS.test(told(what))) this.faults.add(told(what))
  }

  /** What has gone wrong since the last time. */
  take(): string[] {
    const faults = [...this.faults]
    this.faults.clear()
    return faults
  }

  private count<T>(coming: Promise<T>): Promise<T> {
    this.fetching++
    return coming.finally(() => this.fetching--)
  }

  /** Replaces these members until the end. */
  borrow<T extends object>(owner: T, members: Partial<T>): void {
    const before = Object.fromEntries(Object.keys(members).map((key) => [key, Reflect.get(owner, key)]))
    Object.assign(owner, members)
    this.undo.push(() => Object.assign(owner, before))
  }

  end(): void {
    for (const undo of this.undo.splice(0).reverse()) undo()
  }
}
