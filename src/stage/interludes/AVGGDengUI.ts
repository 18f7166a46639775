import { Lang } from '#core/tables/Lang'
import { Interlude, X, Y } from './Interlude'

/** How long the lantern rises, its fellows follow, and the river is seen from afar. */
const RISE = 3750
const FOLLOW = 5200
const FAR = 3330
const REST = 3000
const FADE = 1250
const FELLOWS = [90, 610, 220, 500, 140, 420]

/** One lantern is lit and rises, six follow it, and the whole river shines. */
export class AVGGDengUI extends Interlude {
  protected readonly scene = 'scene-lamps_jpg'

  protected play(): void {
    const halo = Object.assign(this.prop('halo_png', X, Y, 640), { alpha: 0 })
    const lantern = this.prop('thing-lantern_png', X, Y, 360)
    this.on_tap(lantern, 'dj_g', Lang.interlude_lantern, () => {
      this.oz_tween(halo)
        .to({ alpha: 1 }, 750)
        .to({ y: 200, scaleX: 0.6, scaleY: 0.6 }, RISE - 750)
      this.oz_tween(lantern)
        .wait(750)
        .to({ y: 200, scaleX: 0.6, scaleY: 0.6 }, RISE - 750)
      this.oz_time(this.follow, this, RISE)
    })
  }

  private follow(): void {
    for (const [n, x] of FELLOWS.entries()) {
      const fellow = this.prop(`thing-lantern_png?id:${n}`, x, 860, 150 - 10 * n)
      this.appear(fellow, 400, 400 * n).to({ y: 120 + 90 * n }, FOLLOW - 400 * (n + 1), 'out')
    }
    this.oz_time(this.draw_back, this, FOLLOW)
  }

  private draw_back(): void {
    this.oz_tween(this.bg_p).to({ alpha: 1 }, FADE)
    this.oz_tween(this.ef_g)
      .to({ verticalCenter: -260 }, FAR)
      .call(() => this.record(10008))
      .to({ alpha: 0 }, REST)
      .call(() => this.finish())
  }
}
