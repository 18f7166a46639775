import { DisplayNode } from '#engine/display/DisplayNode'
import { Animation } from '#engine/motion/Animation'
import { animations } from '#engine/motion/animations'
import { Picture } from '#engine/pictures/Picture'

/** From her hem to the top of the highest hair, as she is drawn. */
export const FIGURE = 975

/** Where she stands in her still picture. */
const STILL = { width: 600, height: 1000, x: -304, y: -980 }

/** Tells when it has been painted. */
class Arriving extends Animation {
  painted = false

  override printed(): void {
    super.printed()
    this.painted = !this.waiting
    if (this.painted) this.emit('painted')
  }
}

/** The empress, between her feet. What she wore stays until her new clothes are painted, and she moves on as she did. */
export class Dressed extends DisplayNode {
  private figure = ''
  private shown: DisplayNode | null = null
  private coming: Animation | null = null

  /** The newest of her figures, if it moves. */
  get animation(): Animation | null {
    return this.coming ?? (this.shown instanceof Animation ? this.shown : null)
  }

  show(figure: string, still = false): void {
    const moving = !still && animations.has(figure)
    const name = moving ? figure : figure.replace('?', '_png?')
    if (name === this.figure) return
    this.figure = name
    const before = this.animation
    const next = moving ? new Arriving(name).play('idle', 0, before?.frame) : null
    if (before && !before.playing) next?.hold('idle', before.frame)
    this.coming?.removeSelf()
    this.coming = next
    if (next) {
      // it may be told while the stage is being drawn
      next.on('painted', () => queueMicrotask(() => next === this.coming && this.replace(next)))
      // what she wore before is painted already
      if (this.addChild(next).painted) this.replace(next)
    } else this.replace(this.addChild(Object.assign(new Picture(name), STILL)))
  }

  private replace(node: DisplayNode): void {
    this.shown?.removeSelf()
    this.shown = node
    this.coming = null
  }
}
