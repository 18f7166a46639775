import type { Box } from '../../display/Box'
import type { DisplayNode } from '../../display/DisplayNode'
import { type Layout, measure, naturalHeight, naturalWidth } from '../../display/layout'

export interface Size {
  width: number
  height: number
}

/** What a group shows of itself: all, or what its scroller's window leaves. */
export interface Viewport {
  readonly scrollH: number
  readonly scrollV: number
  readonly boxWidth: number
  readonly boxHeight: number
}

const isViewport = (node: object | null): node is Viewport => !!node && 'scrollH' in node

/**
 * Arranges the elements of one group. As it stands it leaves them where they put themselves;
 * subclasses say in `layOut` where they go.
 */
export class LayoutBase implements Layout {
  /** Lay out again at every scroll step? */
  followsScroll = false
  private group: Box | null = null

  /**
   * Sets `x`, `y` and scale of each element, which has its natural size, and returns the size of the whole.
   * Runs whenever something changed, so the same input must give the same places.
   */
  protected layOut(elements: readonly DisplayNode[], _viewport: Viewport): Size {
    return {
      width: Math.max(0, ...elements.map((each) => each.ownX + each.boxWidth * each.scaleX)),
      height: Math.max(0, ...elements.map((each) => each.ownY + each.boxHeight * each.scaleY)),
    }
  }

  /** A property of the layout changed. */
  changed(): void {
    this.group?.invalidateLayout()
  }

  measure(group: Box): void {
    const size = this.layOut(this.settled(group), this.viewport(group))
    group.measuredWidth = size.width
    group.measuredHeight = size.height
  }

  arrange(group: Box): void {
    this.layOut(this.settled(group), this.viewport(group))
  }

  protected elements(group: Box): DisplayNode[] {
    this.group = group
    return group.children.filter((child) => child.includeInLayout)
  }

  protected viewport(group: Box): Viewport {
    const { parent, boxWidth, boxHeight } = group
    return isViewport(parent) ? parent : { scrollH: 0, scrollV: 0, boxWidth, boxHeight }
  }

  private settled(group: Box): DisplayNode[] {
    const elements = this.elements(group)
    for (const each of elements) {
      measure(each)
      each.setBox(each.ownX, each.ownY, naturalWidth(each), naturalHeight(each))
    }
    return elements
  }
}

/** Gives a layout class these properties; when one changes, the group is laid out again. */
export function live<T extends LayoutBase>(layout: { prototype: T }, defaults: Partial<T>): void {
  for (const [name, initial] of Object.entries(defaults)) {
    const field = Symbol(name)
    Object.defineProperty(layout.prototype, name, {
      get(this: Record<symbol, unknown>) {
        return this[field] ?? initial
      },
      set(this: Record<symbol, unknown> & LayoutBase, value: unknown) {
        this[field] = value
        this.changed()
      },
    })
  }
}
