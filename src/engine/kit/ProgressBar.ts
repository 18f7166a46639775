import type { DisplayNode } from '../display/DisplayNode'
import { removeTweens, tween } from '../motion/tween'
import { Component } from '../skin/Component'

/** Shows a share of a whole by its part `fill`, which is cut, never squeezed. */
export class ProgressBar extends Component {
  declare fill?: DisplayNode
  /** ms that a new value takes to be reached; the first one is there at once. */
  slideDuration = 400
  /** Where the fill grows to. */
  direction: 'right' | 'left' | 'up' | 'down' = 'right'
  /** `NaN` until there is one. */
  private amount = Number.NaN
  private least = 0
  private whole = 100
  private caption = ''
  private readonly shown = { share: Number.NaN }

  /** From `min` to `max`; what lies outside counts as the nearest. */
  get value(): number {
    return Math.max(this.least, Math.min(this.amount || 0, this.whole))
  }

  set value(value: number) {
    this.amount = value || 0
    this.slide()
  }

  get min(): number {
    return this.least
  }

  set min(value: number) {
    this.least = value
    this.slide()
  }

  get max(): number {
    return this.whole
  }

  set max(value: number) {
    this.whole = value
    this.slide()
  }

  get text(): string {
    return this.caption
  }

  /** Layouts show it by `{text}`. */
  set text(value: string) {
    this.caption = value
    this.refreshSkin()
  }

  protected override onSkin(): void {
    this.cut()
  }

  override arrange(): void {
    super.arrange()
    this.cut()
  }

  private slide(): void {
    if (Number.isNaN(this.amount)) return
    removeTweens(this.shown)
    const share = (this.value - this.least) / (this.whole - this.least) || 0
    const duration = this.hasSkin && !Number.isNaN(this.shown.share) ? this.slideDuration : 0
    tween(this.shown, { onChange: this.cut, onChangeObj: this }).to({ share }, duration, 'out')
  }

  private cut(): void {
    const { fill, direction } = this
    if (!fill) return
    const { boxWidth, boxHeight } = fill
    const share = this.shown.share || 0
    const across = direction === 'left' || direction === 'right'
    const width = across ? boxWidth * share : boxWidth
    const height = across ? boxHeight : boxHeight * share
    const x = direction === 'left' ? boxWidth - width : 0
    const y = direction === 'up' ? boxHeight - height : 0
    fill.clip = share < 1 ? { x, y, width, height } : null
  }
}
