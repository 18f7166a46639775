/*
 * Lays out four blinking spots that may be stitched in any order, each in two taps: the spot shows
 * its needle, and the needle sews the two parts. `needles` lets a spot hide the needles of the
 * others, and `stitched` counts the finished spots. The fourth one brings up the heart, whose tap
 * leads to the end.
 */
import { Lang } from '#core/tables/Lang'
import { Rect } from '#engine/display/Rect'
import type { Picture } from '#engine/pictures/Picture'
import { colors } from '#ui/theme/colors'
import { Interlude, X } from './Interlude'

const MIDDLE = 340
const STITCH = 800
/** Where each spot lies, and the parts that are stitched there. */
const SPOTS = [
  { x: 240, y: 220, parts: ['branch', 'peach'] },
  { x: 480, y: 220, parts: ['feather', 'bird'] },
  { x: 240, y: 460, parts: ['herb', 'lotus'] },
  { x: 480, y: 460, parts: ['pearl', 'fish'] },
]

/** Four spots of a fan are embroidered, and then its heart. */
export class AVGXIUSHAN extends Interlude {
  protected readonly scene = 'scene-mill_jpg'
  private readonly needles: Picture[] = []
  private stitched = 0

  protected play(): void {
    this.put(new Rect(), { x: X - 13, y: 600, width: 26, height: 250, color: colors.goldShade })
    this.prop('yuanzhezhao_png', X, MIDDLE, 600)
    this.prop('txk_png', X, MIDDLE, 640)
    this.hint(Lang.interlude_fan[0])
    for (const [place, spot] of SPOTS.entries()) this.offer(spot, place + 1)
  }

  private spot(x: number, y: number): Picture {
    return this.blink(this.prop('medallion-current_png', x, y, 112), 0.5)
  }

  private offer({ x, y, parts }: (typeof SPOTS)[number], number: number): void {
    const spot = Object.assign(this.spot(x, y), { name: `btn${number}`, touchEnabled: true })
    // Hidden until its spot is tapped, though the tap on it is set up at once below.
    const needle = Object.assign(this.prop('thing-spool_png', x, y, 150), { visible: false })
    this.needles.push(needle)
    this.oz_tween(needle, { loop: true })
      .to({ y: y - 20 }, 500)
      .to({ y }, 500)
    this.oz_evter(spot, 'touchTap', () => {
      for (const other of this.needles) other.visible = other === needle
      this.hint(Lang.interlude_fan[1])
    })
    this.on_tap(needle, `xx${number}`, Lang.interlude_fan[0], () => {
      spot.visible = needle.visible = false
      // `on_tap` has already switched this needle off, so the search finds only spots still to be
      // done; after the last one no hint returns.
      if (this.needles.some(({ touchEnabled }) => touchEnabled)) this.hint(Lang.interlude_fan[0])
      for (const [n, part] of parts.entries())
        this.appear(this.prop(`thing-${part}_png`, x - 36 + 66 * n, y - 20 + 40 * n, 130), 200, STITCH * n)
      // Two parts take 1600 ms: the first appears at once, the second after 800.
      this.oz_time(this.spot_done, this, STITCH * parts.length)
    })
  }

  private spot_done(): void {
    // Counts when the parts are in place and not at the tap, since two spots may be sewn at the
    // same time.
    if (++this.stitched < SPOTS.length) return
    const heart = this.spot(X, MIDDLE)
    this.on_tap(heart, 'btn5', Lang.interlude_fan[2], () => {
      heart.visible = false
      this.record(10004)
      this.appear(this.prop('thing-peony_png', X, MIDDLE, 220), 2000)
      this.oz_time(() => this.end_on_tap(true), this, 300)
    })
  }
}
