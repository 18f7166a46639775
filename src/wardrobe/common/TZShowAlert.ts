/*
 * Pops up an avatar in the clothes of one wardrobe tier, while a band slides in from the left and
 * a tap hint then starts to pulse. The `worn` getter supplies the clothes, so a subclass can
 * override it to show others. Taps pass through only while the hint's alpha is not zero.
 */
import { retrv } from '#core/facade/proxies'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { popup } from '#ui/base/view'
import { Avatar } from '#ui/clothes/Avatar'
import skin from './TZShowAlert.skin.xml'

const AROUND = 300
const TALLEST = 1000

/** Shows her in what she has just saved. */
export class TZShowAlert<P = { issk: number }> extends popup(skin)<P> {
  static override readonly S_NAME: string = 'TZShowAlert'
  static override readonly oz_support = (): readonly string[] => Avatar.NEEDS

  override eject = 0
  override fullcover = true

  override init_view_by_type(): void {
    const { avatar, band_g, tap_t } = this
    const { x } = band_g
    this.oz_fit((height) => avatar.stand(Math.min(TALLEST, height - AROUND)))
    avatar.set_clothes_ids(this.worn)
    // The resting x has been read before this line, and the tween brings the band back to it.
    band_g.x = -band_g.width
    this.oz_tween(band_g)
      .wait(100)
      .to({ x }, 200)
      .call(() => {
        tap_t.alpha = 1
        this.oz_tween(tap_t, { loop: true }).to({ alpha: 0.6 }, 1000).to({ alpha: 1 }, 1000)
      })
  }

  protected get worn(): readonly number[] {
    return retrv('ClothesProxy').tier((this.adata as { issk: number }).issk).worn
  }

  override btn_click(event: TouchEvent): void {
    if (this.tap_t.alpha) super.btn_click(event)
  }
}
