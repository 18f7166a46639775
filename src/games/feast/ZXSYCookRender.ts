/*
 * Shows one order and passes taps to its callbacks, which are looked up at the tap, so a reused
 * row acts for its present order.
 */
import { row } from '#ui/base/view'
import skin from './ZXSYCookRender.skin.xml'

export interface Order {
  picture: string
  name: string
  time: string
  /** What it takes of what she has. */
  cost: string
  num: number
  less: () => void
  more: () => void
}

export class ZXSYCookRender extends row(skin)<Order> {
  override init_render(): void {
    this.oz_evter(this.less_b, 'touchTap', () => this.data?.less())
    this.oz_evter(this.more_b, 'touchTap', () => this.data?.more())
  }

  override oz_dataChanged(): void {
    this.refreshSkin()
    // Dimmed at 0, and without data.
    this.less_b.dimmed = !this.data?.num
  }
}
