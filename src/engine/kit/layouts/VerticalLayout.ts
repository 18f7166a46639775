/*
 * Stacks elements downwards by fixing the direction and handing `gap` to `LineLayout` between
 * lines.
 */
import { live } from './LayoutBase'
import { LineLayout } from './LineLayout'

/** One below the other. */
export class VerticalLayout extends LineLayout {
  declare gap: number

  override get downwards(): boolean {
    return true
  }

  protected override get lineGap(): number {
    return this.gap
  }
}

live(VerticalLayout, { gap: 0 })
