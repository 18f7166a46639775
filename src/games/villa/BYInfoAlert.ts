/*
 * Shows what her decor brings now, what the next band would bring and how much decor is missing
 * for it. Worth and waiting gifts come from the villa's state, the bands from the table; taking
 * the gifts sends a request.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { amount_text, out_of } from '#ui/cells/amounts'
import { band_of, next_band } from '../state/villa/rules'
import skin from './BYInfoAlert.skin.xml'
import { gift_lines } from './gift_lines'

/** Gifts for the decor of her villa, and how far the next ones are. All that wait can be taken here. */
export class BYInfoAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.FURNITURE_SHOW_AWARDS', 'api.VIP']

  override init_view_by_type(): void {
    this.oz_evter(this.take_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_BIEYUAN_GATHER, flag: 1 }))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    // Before the villa's data is there, this reads as no decor and no gifts.
    const { sty: worth = 0, giftAwards = [] } = retrv('BieYuanProxy').by_data ?? {}
    const band = band_of(worth)
    const next = next_band(worth)
    if (!band) return
    // A band ends below its `max_sty`: with 60 of 100 the bar stands at 60 and 40 are missing, and
    // 100 already belongs to the next. The last band has no goal, so its bar is full at 1 of 1.
    this.worth_t.text = out_of(worth, next ? band.max_sty : band.min_sty)
    this.bar.max = next ? band.max_sty : 1
    this.bar.value = next ? worth : 1
    // Worth 0 still falls into a band, but a bare villa gets no gifts.
    this.now_t.text = worth ? gift_lines(band).join('\n') : Lang.villa_bare
    this.next_g.present = !!next
    this.top_t.present = !next
    if (next) {
      this.next_t.text = gift_lines(next).join('\n')
      this.missing_t.text = `${Lang.byinfo01}${amount_text(band.max_sty - worth)}`
    }
    this.take_b.dimmed = !giftAwards.length
  }
}
