/*
 * Puts words between two ornaments and lets a caller dress them through plain setters. Whatever
 * touches the skin's parts goes through when_ready, so a setter can be used before those parts
 * exist, while the words are stored at once and can be read back immediately. A textFlow given to
 * the constructor takes the same way in pre_init.
 */
import type { Label } from '#engine/text/Label'
import type { Color, TextRun } from '#engine/text/look'
import { widget } from '#ui/base/view'
import skin from './TYBQUI.skin.xml'

/** A banner line between two ornaments. */
export class TYBQUI extends widget(skin)<{ textFlow?: TextRun[] } | undefined> {
  private words = ''

  constructor(adata?: { textFlow?: TextRun[] }) {
    super(adata)
  }

  override pre_init(): void {
    const flow = this.adata?.textFlow
    if (flow) this.textFlow = flow
  }

  get text(): string {
    return this.words
  }

  set text(text: string) {
    this.words = text
    this.dress({ text })
  }

  set textFlow(textFlow: TextRun[]) {
    // Styles are dropped here: two runs "a" and "b" read back as "ab".
    this.words = textFlow.map(({ text }) => text).join('')
    this.dress({ textFlow })
  }

  set font(font: string) {
    this.dress({ font })
  }

  set textColor(textColor: Color) {
    this.dress({ textColor })
  }

  set size(size: number) {
    this.dress({ size })
  }

  /** Are the ornaments there? */
  set bq_show(visible: boolean) {
    this.when_ready(() => {
      this.bq1.visible = this.bq2.visible = visible
    })
  }

  /** Between the ornaments; by default as much as the words need. */
  set tip_width(width: number) {
    this.when_ready(() => {
      this.tip_g.width = width
    })
  }

  private dress(look: Partial<Label>): void {
    this.when_ready(() => void Object.assign(this.tip_t, look))
  }
}
