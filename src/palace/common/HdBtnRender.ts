import { row } from '#ui/base/view'
import skin from './HdBtnRender.skin.xml'

export interface HdBtnItem {
  bt: string
  /** It looks switched off, and still takes taps. */
  gray?: boolean
}

export class HdBtnRender extends row(skin)<HdBtnItem> {
  override oz_dataChanged(): void {
    this.hd_b.dimmed = Boolean(this.data?.gray)
  }
}
