import { pace } from '#core/battle/pace'
import { Picture } from '#engine/pictures/Picture'
import { BasicUI } from '#ui/base/BasicUI'

type BarTone = 'jade' | 'red' | 'gold' | 'blue' | 'ivory'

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
    this.tone = tone
    this.width = 100
    this.height = 16
    this.touchEnabled = false
    this.touchChildren = false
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
      this.oz_tween(this.trail, { onChange: this.invalidateLayout, onChangeObj: this })
        .wait(pace.ms(LINGER))
        .to({ share: this.share }, pace.ms(ticks))
    else this.trail.share = this.share
    this.invalidateLayout()
  }

  /** Layers are made shorter, not cut: each cut would be drawn by itself, and a field has fifty of them. */
  override arrange(): void {
    const { boxWidth: width, boxHeight: height } = this
    const rim = height * RIM
    const lay = (layer: Picture, share: number): void => {
      layer.visible = share > 0
      layer.setBox(rim, rim, (width - 2 * rim) * share, height - 2 * rim)
    }
    this.track.setBox(0, 0, width, height)
    lay(this.fill, this.share)
    lay(this.lost, this.trail.share > this.share ? this.trail.share : 0)
  }
}
