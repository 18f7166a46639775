import type { BYUI } from './BYUI'

/** How large the villa is shown: all of it, half of it, or a corner. */
const SCALES = [0.65, 1, 1.5]
/** From the back corner to what is seen in the middle of the screen. */
const CENTRE = 159
/** Higher than that by so much: when only a part is seen, and while she furnishes. */
const RAISED = 40
const OVER_SHEET = 130
/** Of the house beyond the screen's edge, so much can be pulled in. */
const EDGE = 60
const HOUSE = { width: 1080, height: 800 }
/** ms from one size to the next. */
const ZOOM = 260
/** Near the edges a piece in hand pulls the house along. */
const MARGIN = 90

export interface Point {
  x: number
  y: number
}

/** How large the villa is seen, and which part of it. */
export class Lens {
  /** 0 is the whole house. */
  level = 0
  private readonly view_at = { scale: SCALES[0] ?? 1, x: 0, y: 0 }

  constructor(private readonly villa: BYUI) {}

  zoom(level: number): void {
    this.level = Math.max(0, Math.min(level, SCALES.length - 1))
    const scale = SCALES[this.level] ?? 1
    const before = this.view_at.scale
    this.villa.oz_remove_tween(this.view_at)
    const to = this.within(scale, { x: (this.view_at.x * scale) / before, y: (this.view_at.y * scale) / before })
    this.villa.oz_tween(this.view_at, { onChange: this.fit, onChangeObj: this }).to({ scale, ...to }, ZOOM, 'both')
  }

  slide(dx: number, dy: number): void {
    if (!this.level) return
    Object.assign(this.view_at, this.within(this.view_at.scale, { x: this.view_at.x + dx, y: this.view_at.y + dy }))
    this.fit()
  }

  /** Near an edge the house moves on below her hand. */
  pull(from: Point, to: Point): void {
    const past = (change: number, at: number, size: number): number =>
      (change > 0 && at > size - MARGIN) || (change < 0 && at < MARGIN) ? -change : 0
    const dx = past(to.x - from.x, to.x, this.villa.width)
    const dy = past(to.y - from.y, to.y, this.villa.height)
    if (dx || dy) this.slide(dx, dy)
  }

  /** Draws the villa where it is seen now. */
  fit(): void {
    const { scale, x, y } = this.view_at
    const { map_g, width, height, is_furnishing } = this.villa
    const raised = is_furnishing ? OVER_SHEET : this.level ? RAISED : 0
    map_g.scaleX = scale
    map_g.scaleY = scale
    map_g.x = width / 2 + x
    map_g.y = height / 2 - CENTRE * scale - raised + y
  }

  private within(scale: number, { x, y }: Point): Point {
    const wide = Math.max(0, (HOUSE.width * scale - this.villa.width) / 2 + EDGE)
    const high = this.level ? (HOUSE.height * scale) / 3 : 0
    return { x: Math.max(-wide, Math.min(x, wide)), y: Math.max(-high, Math.min(y, high)) }
  }
}
