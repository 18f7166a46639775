import { attempt } from '../attempt'
import type { DisplayNode } from './DisplayNode'
import { NodeEvent } from './NodeEvent'
import type { TouchEvent, TouchType } from './TouchEvent'

export type EventOf<T extends string> = T extends TouchType ? TouchEvent : NodeEvent

/** A listener may ask for a narrower event than the one its type is known to bring. */
export type Handler<E = NodeEvent> = { handle(event: E): void }['handle']

interface Listener {
  fn: Handler
  owner: unknown
  removed: boolean
}

const channel = (type: string, capture: boolean) => (capture ? `${type}:capture` : type)

/** Listeners are told apart by type, function, owner and phase. */
export class Emitter {
  private _listeners: Map<string, readonly Listener[]> | null = null

  on<T extends string>(type: T, fn: Handler<EventOf<T>>, owner: unknown = null, capture = false): void {
    this._listeners ??= new Map()
    const key = channel(type, capture)
    const list = this._listeners.get(key) ?? []
    if (list.some((each) => each.fn === fn && each.owner === owner)) return
    this._listeners.set(key, [...list, { fn, owner, removed: false }])
  }

  off(type: string, fn: Handler, owner: unknown = null, capture = false): void {
    const key = channel(type, capture)
    const list = this._listeners?.get(key)
    const found = list?.find((each) => each.fn === fn && each.owner === owner)
    if (!list || !found) return
    found.removed = true
    if (list.length === 1) this._listeners?.delete(key)
    else
      this._listeners?.set(
        key,
        list.filter((each) => each !== found),
      )
  }

  /** Has anybody asked for this event? What the engine's own classes do goes through hooks and never counts. */
  has(type: string): boolean {
    return !!this._listeners && (this._listeners.has(type) || this._listeners.has(channel(type, true)))
  }

  /** For leak tests. */
  get numListeners(): number {
    return [...(this._listeners?.values() ?? [])].flat().length
  }

  /** Tells this node's own listeners; `dispatch` also tells those above it. */
  emit(event: NodeEvent | string): NodeEvent {
    const told = typeof event === 'string' ? new NodeEvent(event) : event
    told.target = this as unknown as DisplayNode
    this.hear(told)
    return told
  }

  /** Runs the listeners of one phase. One that is removed meanwhile is skipped, one that is added meanwhile waits for the next event. */
  hear(event: NodeEvent, capture = false): void {
    const list = this._listeners?.get(channel(event.type, capture))
    if (!list) return
    event.currentTarget = this as unknown as DisplayNode
    for (const listener of list) {
      if (event.stoppedNow) return
      if (!listener.removed) attempt(() => listener.fn.call(listener.owner, event))
    }
  }
}
