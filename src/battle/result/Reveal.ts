import type { DisplayNode } from '#engine/display/DisplayNode'
import type { BasicUI } from '#ui/base/BasicUI'

export type Owner = Pick<BasicUI, 'oz_tween' | 'oz_remove_tween' | 'oz_time' | 'oz_remove_time'>

/** One thing that appears. The next begins `ms` after it; `finish` shows its end, whether it has begun or not. */
export interface Step {
  ms: number
  play(): void
  finish(): void
}

/** A line of a result; it may have things of its own to reveal. */
export type Line = DisplayNode & { steps?(): Step[] }

export const FADE = 200

/** The node starts with `from`, and comes to what it has now. */
export function arrive(
  owner: Owner,
  node: DisplayNode,
  from: Partial<Record<'alpha' | 'scaleX' | 'scaleY', number>> = { alpha: 0 },
  ms = FADE,
): Step {
  const { alpha, scaleX, scaleY } = node
  Object.assign(node, from)
  return {
    ms,
    play: () => owner.oz_tween(node).to({ alpha, scaleX, scaleY }, FADE),
    finish() {
      owner.oz_remove_tween(node)
      node.alpha = alpha
      node.scaleX = scaleX
      node.scaleY = scaleY
    },
  }
}

/** Plays steps one after another. */
export class Reveal {
  running = true
  private timer = 0

  constructor(
    private readonly owner: Owner,
    private readonly steps: readonly Step[],
  ) {
    this.play(0)
  }

  /** Shows all at once. */
  finish(): void {
    if (!this.running) return
    this.running = false
    this.owner.oz_remove_time(this.timer)
    for (const step of this.steps) step.finish()
  }

  private play(place: number): void {
    const step = this.steps[place]
    this.running = !!step
    if (!step) return
    step.play()
    this.timer = this.owner.oz_time(this.play, this, step.ms, place + 1)
  }
}
