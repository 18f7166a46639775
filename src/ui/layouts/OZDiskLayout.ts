import type { DisplayNode } from '#engine/display/DisplayNode'
import { List } from '#engine/kit/List'
import { LayoutBase, type Size, type Viewport } from '#engine/kit/layouts/LayoutBase'
import type { Scroller } from '#engine/kit/Scroller'
import { removeTweens, tween } from '#engine/motion/tween'

interface DiskLayoutOptions {
  /** The element at angle 0 begins so far left of the middle. */
  ew: number
  /** How many there are. */
  en: number
  /** Radius of the wheel. */
  rad: number
  /** Radians between two neighbours, and the pixels of scrolling that bring the next one up. */
  gap: number
  gapx: number
  /** Called with the element that has come to rest. */
  on_stop?: (index: number) => void
  on_stop_obj?: unknown
}

type Spoke = DisplayNode & { pos_changed?(place: { angle: number }): void }

/** ms for a pixel that the wheel turns by itself. */
const PACE = 2

/** Bends a row that scrolls across onto the rim of a wheel, which stops only at whole steps. */
export class OZDiskLayout extends LayoutBase {
  override followsScroll = true
  private moved = false

  constructor(
    private readonly row: Scroller | List,
    private readonly options: DiskLayoutOptions,
  ) {
    super()
    this.scroller?.on('change', this.turned, this)
    this.scroller?.on('changeEnd', this.snap, this)
  }

  /** Turns the wheel to an element at once. */
  show_to(index = 0): void {
    if (this.scroller) this.scroller.scrollH = index * this.options.gapx
  }

  /** Turns it there; nobody is told. */
  scroll_to(index: number): void {
    this.turn(index * this.options.gapx)
  }

  protected override layOut(spokes: readonly Spoke[], { scrollH, boxWidth, boxHeight }: Viewport): Size {
    const { ew, en, rad, gap, gapx } = this.options
    const centre = boxWidth / 2 + scrollH - ew
    spokes.forEach((spoke, place) => {
      const angle = place * gap - (scrollH / gapx) * gap
      const scale = 1 - Math.abs(angle % Math.PI) / Math.PI
      const x = Math.trunc(centre + rad * Math.sin(angle))
      const y = Math.trunc(rad - rad * Math.cos(angle))
      spoke.scaleX = scale
      spoke.scaleY = scale
      spoke.setBox(x, y, spoke.boxWidth, spoke.boxHeight)
      spoke.pos_changed?.({ angle })
    })
    return { width: boxWidth + (en - 1) * gapx, height: boxHeight }
  }

  private get scroller(): Scroller | null {
    return this.row instanceof List ? this.row.scroller : this.row
  }

  private turned(): void {
    this.moved = true
  }

  /** To the nearer step, when a finger has moved the wheel. */
  private snap(): void {
    const { scroller, options } = this
    if (!scroller || !this.moved) return
    this.moved = false
    const { en, gapx, on_stop, on_stop_obj } = options
    const steps = Math.ceil(scroller.scrollH / gapx - 0.5)
    const index = Math.max(0, Math.min(steps, en - 1))
    this.turn(index * gapx, () => on_stop?.call(on_stop_obj, index))
  }

  private turn(to: number, after?: () => void): void {
    const { scroller } = this
    if (!scroller) return
    removeTweens(scroller)
    scroller.touchChildren = false
    const stop = () => {
      this.moved = false
      scroller.touchChildren = true
      if (scroller.onStage) after?.()
    }
    tween(scroller)
      .to({ scrollH: to }, PACE * Math.abs(to - scroller.scrollH))
      .call(stop)
  }
}
