import { Animation } from './Animation'
import { FRAME_RATE } from './armature'

/** Frames of a flip-book a second, unless somebody says otherwise. */
const BOOK_RATE = 24

/**
 * A flip-book: one clip whose frames count 24 a second of its natural pace. When it has played it tells 'complete' and leaves
 * its parent, unless it is to be retained.
 */
export class FrameClip extends Animation {
  /** Stays when it has played, showing its last frame. */
  retain = false

  constructor(source: string, variant?: string) {
    super(source, variant)
    this.on('complete', () => this.retain || this.removeSelf())
  }

  /** Frames a second. */
  get frameRate(): number {
    return this.timeScale * BOOK_RATE
  }

  set frameRate(value: number) {
    this.timeScale = value / BOOK_RATE
  }
}
