import { app } from '../app'
import { clock } from '../clock'
import type { NodeEvent } from '../display/NodeEvent'
import { TouchEvent } from '../display/TouchEvent'
import { Component } from '../skin/Component'

/** What a finger taps on. It may come to do something else while it stays in its place. */
export class Control extends Component {
  /** What a tap acts on, if that is told, and since when. */
  private subject = ''
  private came = 0
  private was_free = false
  /** What it did when the finger came down. */
  private touched: { subject: string; free: boolean } | undefined

  /**
   * For what acts at once and does what she may not want twice: on whom or what it acts now. When that is something else than
   * before, a finger that goes on tapping there does not mean it, and for a moment its taps do nothing. A row of gifts says
   * nothing: there the next tap means the next gift.
   */
  acts_on(...subject: readonly unknown[]): void {
    const known = subject.join()
    if (known !== this.subject) this.has_come()
    this.subject = known
  }

  /** Does a tap cost something now? Where it was free until this moment, a finger that taps on does not mean to pay. */
  priced(now: boolean): void {
    if (now && this.was_free && app.touch.has_tapped(this)) app.touch.uncover()
    this.was_free = !now
  }

  /** Something else is here from now on. */
  protected has_come(): void {
    this.came = clock.now()
  }

  override hear(event: NodeEvent, capture = false): void {
    if (capture && event instanceof TouchEvent) {
      if (event.type === 'touchBegin') this.touched = { subject: this.subject, free: this.was_free }
      else if (event.type === 'touchTap' && this.is_mistaken(event)) event.stop()
      if (event.type === 'touchTap' || event.type === 'touchReleaseOutside') this.touched = undefined
    }
    super.hear(event, capture)
  }

  /** Does she mean what was here before? An answer may also change it while her finger is down. */
  private is_mistaken(tap: TouchEvent): boolean {
    const { touched, subject, was_free, came } = this
    if (touched?.free && !was_free) return true
    if (!subject) return false
    return (!!touched && touched.subject !== subject) || app.touch.is_hasty(tap, came)
  }
}
