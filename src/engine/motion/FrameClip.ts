import { Animation } from './Animation'
import { FRAME_RATE } from './armature'

/** Frames of a flip-book a second, unless somebody says otherwise. */
const BOOK_RATE = 24

/** A flip-book. When it has played it leaves its parent, unless it is to be retained. */
export class FrameClip extends Animation {
  /** Stays on its last frame when it has played. */
  retain = false
  /** Told at the end of each round, besides 'loop'. */
  event = ''

  constructor(source: string, variant?: string) {
    super(source, variant)
    this.frameRate = BOOK_RATE
  }

  /** Frames a second. */
  get frameRate(): number {
    return (this.timeScale * FRAME_RATE) / this.pace
  }

  set frameRate(value: number) {
    this.timeScale = (value * this.pace) / FRAME_RATE
  }

  /** Plays from one of its frames to another, or to its end; `times` as for `play`. */
  playBetween(from: number, to: number, times = 1): this {
    if (!Number.isFinite(to)) return this.play(undefined, times, from * this.pace)
    return this.playRange([from * this.pace, to * this.pace], undefined, times)
  }

  /** Shows one of its frames. */
  holdFrame(frame: number): this {
    return this.hold(undefined, frame * this.pace)
  }

  protected override passed(type: string): void {
    super.passed(type)
    if (type === 'loop' && this.event) super.passed(this.event)
    if (type === 'complete' && !this.retain && !this.playing) this.removeSelf()
  }

  /** Frames of the clip for one of the book. */
  private get pace(): number {
    return this.role?.pace ?? FRAME_RATE / BOOK_RATE
  }
}
