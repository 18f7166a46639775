import type { Texture } from 'pixi.js'
import { because_of, by_itself, cause } from '#core/cause'
import { facade, type Mediator } from '#core/facade/facade'
import { listen_type } from '#core/names/views'
import { at_time } from '#core/time'
import { attempt } from '#engine/attempt'
import { clock } from '#engine/clock'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { Emitter, EventOf, Handler } from '#engine/display/Emitter'
import type { Animation } from '#engine/motion/Animation'
import { animations } from '#engine/motion/animations'
import { running, type Tween } from '#engine/motion/tween'
import { resources } from '#engine/pictures/resources'
import { report } from '#engine/report'
import { type MotionOptions, move } from './motions'

/** A widget made by code that its maker does not hold as a child. */
export interface Widget {
  remove_self(): void
}

/** Which animation is wanted, and how. */
export interface FigureWish {
  name: string
  /** Colour variant. */
  cor?: string | number
  /** It takes touches. */
  click?: boolean
  mask?: DisplayNode
}

/** An animation of the second format. */
export interface SpineWish {
  name: string
  /** The clip; by default the one of the animation's own name. */
  ani?: string
}

type Callback<A extends unknown[]> = (...args: A) => void

/** Something a view registered, and how it is let go. */
interface Held {
  readonly kind: listen_type
  readonly item: unknown
  readonly free: () => void
}

const record = new Map<DisplayNode, Set<Held>>()
const gone = new WeakSet<DisplayNode>()

/** From now on the thing dies with the view. For a view that has gone it dies at once. */
function hold(view: DisplayNode, kind: listen_type, item: unknown, free: () => void): Held {
  const held = { kind, item, free }
  if (gone.has(view)) {
    free()
    if (import.meta.env?.DEV) report(new Error(`${view.name} has left the stage and still registers something`))
    return held
  }
  const list = record.get(view) ?? new Set()
  record.set(view, list)
  if (kind === listen_type.tween) for (const each of list) if (is_over(each)) list.delete(each)
  list.add(held)
  return held
}

const is_over = ({ kind, item }: Held): boolean => kind === listen_type.tween && !running.has(item as Tween)

const forget = (view: DisplayNode, held: Held): void => void record.get(view)?.delete(held)

/** Owns the lifetime of what views create: everything registered here for a view is let go when the view leaves the stage. */
export const ViewTool = {
  addEventListener<T extends string>(
    view: DisplayNode,
    target: Emitter,
    type: T,
    fn: Handler<EventOf<T>>,
    owner: unknown,
  ): void {
    target.on(type, fn, owner)
    hold(view, listen_type.event, fn, () => target.off(type, fn as Handler, owner))
  },

  setTimeout<A extends unknown[]>(view: DisplayNode, fn: Callback<A>, owner: unknown, ms: number, ...args: A): number {
    const id = clock.after(ms, () => {
      forget(view, held)
      fn.apply(owner, args)
    })
    const held = hold(view, listen_type.timeout, id, () => clock.cancel(id))
    return id
  },

  /** At that time of the server, in seconds. */
  at_time(view: DisplayNode, seconds: number, run: () => void): () => void {
    const call_off = at_time(seconds, () => {
      forget(view, held)
      by_itself(run)
    })
    const held = hold(view, listen_type.timeout, call_off, call_off)
    return call_off
  },

  setInterval<A extends unknown[]>(view: DisplayNode, fn: Callback<A>, owner: unknown, ms: number, ...args: A): number {
    const id = because_of({ ...cause(), recurs: true }, () => clock.every(ms, fn, owner, ...args))
    hold(view, listen_type.interval, id, () => clock.cancel(id))
    return id
  },

  /** A tween of the target; with a `type`, a ready-made movement. Other tweens of the same target are nobody's business here. */
  get(view: DisplayNode, target: object, options: MotionOptions = {}): Tween {
    const tween = move(target, options)
    hold(view, listen_type.tween, tween, () => tween.stop())
    return tween
  },

  registerMediator(view: DisplayNode, mediator: Mediator): void {
    facade.registerMediator(mediator)
    hold(view, listen_type.mediator, mediator, () => facade.removeMediator(mediator))
  },

  oz_ext_ui(view: DisplayNode, widget: Widget): void {
    hold(view, listen_type.ext_ui, widget, () => widget.remove_self())
  },

  /** The picture's texture, in memory as long as the view is there. Nothing when there is none or the view has gone. */
  oz_image(view: DisplayNode, key: string): Promise<Texture | null> {
    return new Promise((answer) => {
      const user = { printed: () => answer(print?.texture ?? null) }
      const print = resources.take(key, 1, user)
      if (!print?.order) user.printed()
      if (!print) return
      hold(view, listen_type.image, key, () => {
        resources.leave(print, user)
        answer(null)
      })
    })
  },

  /** An animation at once, at rest. What is not in memory yet shows as soon as it is. Nothing when there is none. */
  get_dragon(view: DisplayNode | null, { name, cor = '', click = false, mask }: FigureWish): Animation | null {
    const figure = animations.make(name, String(cor))
    if (!figure) return null
    figure.touchEnabled = figure.touchChildren = click
    if (mask) figure.mask = figure.addChild(mask)
    if (view) hold(view, listen_type.dragon, figure, () => figure.removeSelf())
    return figure
  },

  /** The same once it is in memory. Nothing when it cannot be had, or the view has gone meanwhile. */
  async as_dragon(view: DisplayNode | null, wish: FigureWish): Promise<Animation | null> {
    const loaded = await animations.load(wish.name, String(wish.cor ?? ''))
    return loaded && !(view && gone.has(view)) ? ViewTool.get_dragon(view, wish) : null
  },

  /** An animation of the second format once it is in memory: it plays at once and without end. Nothing as with `as_dragon`. */
  async as_spine(view: DisplayNode | null, { name, ani = name }: SpineWish): Promise<Animation | null> {
    const loaded = await animations.load(name)
    const figure = loaded && !(view && gone.has(view)) ? animations.make(name) : null
    if (view && figure) hold(view, listen_type.spine, figure, () => figure.removeSelf())
    return figure?.play(ani, 0) ?? null
  },

  oz_remove_dragon(view: DisplayNode | null, figure: Animation): void {
    if (view) ViewTool.oz_remove(view, listen_type.dragon, figure)
    figure.removeSelf()
  },

  /** Lets go of one thing now: of a target's tweens, those of this view. */
  oz_remove(view: DisplayNode, kind: listen_type, item: unknown): void {
    for (const held of record.get(view) ?? []) {
      const same = held.item === item || (kind === listen_type.tween && (held.item as Tween).target === item)
      if (held.kind !== kind || !same) continue
      forget(view, held)
      held.free()
    }
  },

  /** Lets go of everything the view registered. It cannot register anything any more. */
  removeView(view: DisplayNode): void {
    const list = record.get(view) ?? []
    record.delete(view)
    gone.add(view)
    for (const { free } of list) attempt(free)
  },

  /** Has the view left the stage for good? */
  is_gone: (view: DisplayNode): boolean => gone.has(view),

  /** How many of that kind the view holds. */
  count: (view: DisplayNode, kind: listen_type): number =>
    [...(record.get(view) ?? [])].filter((held) => held.kind === kind && !is_over(held)).length,

  /** For tests: who holds something without being on the stage. */
  strays: (): DisplayNode[] => [...record.keys()].filter((view) => !view.onStage),
}
