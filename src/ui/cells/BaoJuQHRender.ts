import type { TextRun } from '#engine/text/look'
import { row } from '#ui/base/view'
import skin from './BaoJuQHRender.skin.xml'
import { type FlashOptions, flash } from './flash'

/** A gain with its icon. */
export class BaoJuQHRender extends row(skin)<{ icon: string; txt: string | TextRun[] }> {
  /** It has just grown. */
  show_ef(options?: FlashOptions): void {
    void flash(this, options)
  }
}
