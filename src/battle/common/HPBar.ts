import { pace } from '#core/battle/pace'
import { Picture } from '#engine/pictures/Picture'
import { BasicUI } from '#ui/base/BasicUI'

export type BarTone = 'jade' | 'red' | 'gold' | 'blue' | 'ivory'

/** Of the height: what the track shows around the fill. */
const RIM = 0.16
const STRETCHED = [9, 6, 30, 2] as const
/** Ticks for which a loss stands before it drains. */
const LINGER = 4

/** A bar in two layers: the fill is at the new value at once, and what was lost drains behind it. */
export class HPBar extends BasicUI {
  static override readonly S_NAME: string = 'HPBar'

  readonly track = this.addChild(new Picture('bar_png'))
  private readonly lost = this.addChild(new Picture('bar-ivory_png'))
  private readonly fill = this.addChild(new Picture())
  private readonly trail = { share: 0 }
  private share = 0

  constructor(tone: BarTone = 'jade') {
    super()
    this.lost.scale9Grid = this.fill.scale9Grid = STRETCHED
    Object.assign(this, { tone, width: 100, height: 16, touchEnabled: false, touchChildren: false })
  }

  set tone(tone: BarTone) {
    this.fill.source = `bar-${tone}_png`
  }

  /** From 0 to 1. */
  get value(): number {
    return this.share
  }

  set_value(share: number, ticks = 0): void {
    this.share = Math.max(0, Math.min(1, share || 0))
    this.oz_remove_tween(this.trail)
    if (ticks && this.share < this.trail.share)
      this.oz_tween(this.trail, { onChange: this.cut, onChangeObj: this })
        .wait(pace.ms(LINGER))
        .to({ share: this.share }, pace.ms(ticks))
    else this.trail.share = this.share
    this.cut()
  }

  override arrange(): void {
    const { boxWidth: width, boxHeight: height } = this
    const rim = height * RIM
    this.track.setBox(0, 0, width, height)
    for (const layer of [this.lost, this.fill]) layer.setBox(rim, rim, width - 2 * rim, height - 2 * rim)
    this.cut()
  }

  private cut(): void {
    const show = (layer: Picture, share: number): void => {
      layer.visible = share > 0
      layer.clip = share < 1 ? { x: 0, y: 0, width: layer.boxWidth * share, height: layer.boxHeight } : null
    }
    show(this.fill, this.share)
    show(this.lost, this.trail.share > this.share ? this.trail.share : 0)
  }
}
