/*
 * Turns the line layout sideways: each element is a line of its own, `gap` apart.
 */
import { live } from './LayoutBase'
import { LineLayout } from './LineLayout'

/** Side by side. */
export class HorizontalLayout extends LineLayout {
  declare gap: number

  override get downwards(): boolean {
    return false
  }

  protected override get lineGap(): number {
    return this.gap
  }
}

live(HorizontalLayout, { gap: 0 })
