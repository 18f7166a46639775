import type { Texture } from 'pixi.js'
import type { Mediator } from '#core/facade/facade'
import { listen_type } from '#core/names/views'
import { screen } from '#core/tools/screen'
import type { MotionOptions } from '#core/views/motions'
import { type FigureWish, type SpineWish, ViewTool, type Widget } from '#core/views/ViewTool'
import { app } from '#engine/app'
import type { Emitter, EventOf, Handler } from '#engine/display/Emitter'
import type { Animation } from '#engine/motion/Animation'
import type { Tween } from '#engine/motion/tween'
import { report } from '#engine/report'
import type { Component } from '#engine/skin/Component'
import type { Skin } from '#engine/skin/Skin'

// biome-ignore lint/suspicious/noExplicitAny: a mixin takes any constructor
type Constructor<T> = new (...args: any[]) => T

/** What every base of the game adds to a component of the kit. Whatever is made with these operations dies with the view. */
export function owning<B extends Constructor<Component>>(Base: B) {
  return class Owner extends Base {
    /** Chooses the skin, on the first arrival on the stage. By default the class's own, unless somebody gave one. */
    set_skinname(): void {
      this.skin ||= (this.constructor as { skin?: Skin }).skin ?? ''
    }

    /** The view has left the stage for good. Its parts still answer; what it registered is gone. */
    on_remove(): void {}

    /** Is it past its departure? */
    get is_gone(): boolean {
      return ViewTool.is_gone(this)
    }

    oz_evter<T extends string>(target: Emitter, type: T, fn: Handler<EventOf<T>>, owner: unknown = this): void {
      ViewTool.addEventListener(this, target, type, fn, owner)
    }
    /** With a `type`, one of the ready-made movements. */
    oz_tween(target: object, options?: MotionOptions): Tween {
      return ViewTool.get(this, target, options)
    }
    oz_time<A extends unknown[]>(fn: (...args: A) => void, owner: unknown, ms: number, ...args: A): number {
      return ViewTool.setTimeout(this, fn, owner, ms, ...args)
    }
    /** Once it is that time at the server, in seconds; right after a sleep, too. Returns what calls it off. */
    oz_at(seconds: number, run: () => void): () => void {
      return ViewTool.at_time(this, seconds, run)
    }
    oz_interval<A extends unknown[]>(fn: (...args: A) => void, owner: unknown, ms: number, ...args: A): number {
      return ViewTool.setInterval(this, fn, owner, ms, ...args)
    }
    oz_mediator(mediator: Mediator): void {
      ViewTool.registerMediator(this, mediator)
    }
    /** The widget's `remove_self` is called when the view goes. */
    oz_ext_ui(widget: Widget): void {
      ViewTool.oz_ext_ui(this, widget)
    }
    /** The picture's texture; nothing when there is none, or the view has gone meanwhile. */
    oz_image(key: string): Promise<Texture | null> {
      return ViewTool.oz_image(this, key)
    }
    /** An animation at once, at rest; nothing when there is none. Those that `oz_dragon` of the class names are in memory. */
    oz_dragon(name: string): Animation | null {
      return ViewTool.get_dragon(this, { name })
    }
    /** Waits for an animation; nothing when it cannot be had, or the view has gone meanwhile. */
    as_dragon(wish: string | FigureWish): Promise<Animation | null> {
      return ViewTool.as_dragon(this, typeof wish === 'string' ? { name: wish } : wish)
    }
    /** Waits for an animation of the second format, which then plays without end. */
    as_spine(wish: string | SpineWish): Promise<Animation | null> {
      return ViewTool.as_spine(this, typeof wish === 'string' ? { name: wish } : wish)
    }
    oz_remove_dragon(figure: Animation): void {
      ViewTool.oz_remove_dragon(this, figure)
    }
    /** Stops this view's tweens of the target. */
    oz_remove_tween(target: object): void {
      ViewTool.oz_remove(this, listen_type.tween, target)
    }
    oz_remove_time(id: number): void {
      ViewTool.oz_remove(this, listen_type.timeout, id)
      ViewTool.oz_remove(this, listen_type.interval, id)
    }
    /** Shares the height of the stage among its parts: now, and again whenever she turns or unfolds the phone. */
    oz_fit(share: (height: number) => void): void {
      const share_now = () => share(screen.screen_height)
      share_now()
      this.oz_evter(app.stage, 'resize', share_now)
    }
    /** How many animations it still holds. */
    oz_record(): number {
      return ViewTool.count(this, listen_type.dragon)
    }

    protected override onAdded(): void {
      if (this.is_gone && import.meta.env?.DEV) report(new Error(`${this.name} has left the stage and is shown again`))
      if (!this.hasSkin) this.set_skinname()
      super.onAdded()
    }

    protected override onRemoved(): void {
      super.onRemoved()
      ViewTool.removeView(this)
      this.on_remove()
      this.removeChildren()
    }
  }
}
