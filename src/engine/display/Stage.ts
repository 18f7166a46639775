import { Container } from 'pixi.js'
import { attempt } from '../attempt'
import { DisplayNode } from './DisplayNode'
import { followEffects } from './Effects'
import { settle } from './layout'

const MOST_PASSES = 8

/** The root of everything that is shown. */
export class Stage extends DisplayNode {
  override readonly view = new Container()
  private waiting: (() => void)[] = []

  constructor(width: number, height: number) {
    super()
    this.width = width
    this.height = height
    this.onStage = true
  }

  /** Runs `fn` once after the next layout pass, also when that changes nothing. */
  afterLayout(fn: () => void): void {
    this.waiting.push(fn)
  }

  /** Once a frame, before drawing. */
  update(): void {
    for (let pass = 0; pass < MOST_PASSES; pass++) {
      settle(this)
      if (!this.waiting.length) break
      const due = this.waiting
      this.waiting = []
      for (const fn of due) attempt(fn)
    }
    followEffects()
  }

  /** Nothing can be shown on it any more. */
  close(): void {
    this.removeChildren()
    this.view.destroy()
  }
}
