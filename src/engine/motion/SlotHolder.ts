import type { Container } from 'pixi.js'
import { Group } from '../display/Group'
import type { Posed } from './pose'

/** Carries what stands in a slot: it follows the bone. */
export class SlotHolder extends Group {
  /** `depth`: where it is drawn among the figure's pictures. */
  constructor(private readonly depth: number) {
    super()
    this.width = 0
    this.height = 0
  }

  protected override createView(): Container {
    return Object.assign(super.createView(), { zIndex: this.depth })
  }

  /** `size`: units of the stage for one of the figure. */
  follow({ matrix: [a, b, c, d, x, y], alpha }: Posed, size: number): void {
    const wide = Math.hypot(a, b)
    this.x = x * size
    this.y = y * size
    this.rotation = (Math.atan2(b, a) * 180) / Math.PI
    this.scaleX = wide
    this.scaleY = wide && (a * d - b * c) / wide
    this.alpha = alpha
  }
}
