import { retrv } from '#core/facade/proxies'
import type { StarRowStyle } from '#core/tools/stars'
import type { TextRun } from '#engine/text/look'
import { popup } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import type { Comparison } from './CompareUI'
import skin from './ResultAlert.skin.xml'

export interface Result extends Comparison {
  title: string
  /** A picture's key, and the size at which it is shown. */
  picture?: { source: string; width: number; height: number }
  /** They appear one by one. */
  stars?: Partial<StarRowStyle>
  /** What the step has unlocked. */
  note?: string | TextRun[]
}

/** ms before the first star, and from one to the next. */
const FIRST = 300
const APART = 200

/** Celebrates a step: who has grown, from what to what. A figure that is more than a picture is added to `figure_g`. */
export abstract class ResultAlert<P> extends popup(skin)<P> {
  protected abstract result(): Result

  /** What follows its closing: by default the power is shown. */
  protected closed(): void {
    retrv('HeroProxy').addzl()
  }

  override init_view_by_type(): void {
    const { title, picture, stars, note = '', ...comparison } = this.result()
    this.title_t.text = title
    Object.assign(this.figure_p, picture)
    this.compare.set_data(comparison)
    write_line(this.note_t, note)
    this.stars.present = !!stars
    if (stars) this.reveal(stars)
  }

  override on_remove(): void {
    this.closed()
  }

  /** ms until the last star is there. */
  protected get revealed(): number {
    return FIRST + this.stars.numChildren * APART
  }

  private reveal(stars: Partial<StarRowStyle>): void {
    this.stars.init_multiui(stars)
    for (const [place, star] of this.stars.children.entries()) {
      const { alpha } = star
      star.alpha = 0
      this.oz_tween(star)
        .wait(FIRST + place * APART)
        .to({ alpha }, APART)
    }
  }
}
