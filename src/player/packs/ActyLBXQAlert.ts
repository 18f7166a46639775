/*
 * Turns a limited offer into the data of a pack popup, with a countdown that redraws it at the
 * end. Paying with coupons sends its own request from here, and is offered only when coupon_of
 * finds a price.
 */
import { coupon_of, end_of, is_open, pack_of_offer } from '#activity/state/offers/offer'
import type { LimitedOffer } from '#core/names/messages/activity'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { PackAlert } from '#ui/trade/PackAlert'
import type { ShownPack } from '#ui/trade/PackUI'

/** A pack that she can have for some hours: for money, for a currency, or for coupons. */
export class ActyLBXQAlert extends PackAlert<LimitedOffer> {
  static override readonly S_NAME = 'ActyLBXQAlert'
  static override readonly oz_support = () => ['api.LIBAO', 'api.RECHARGE']

  protected pack(): ShownPack {
    const offer = this.adata
    const pack = pack_of_offer(offer)
    const coupon = coupon_of(offer)
    // The order of the fields matters: the blanks above the spread serve only when the pack lacks
    // them, while the fields below it win, so a limit from the pack is dropped.
    return {
      id: offer.gift_id,
      name: '',
      award: '',
      price: 0,
      ...pack,
      limit: undefined,
      picture: `libaoicon${offer.gift_id}_png`,
      scene: 'scene-market_jpg',
      locked: !is_open(offer) && Lang[Number(offer.state) ? 'xslb0007' : 'xslb0009'],
      countdown: { until: end_of(offer), text: Lang.home_rest, done: () => this.fresh_cview() },
      other: coupon && { price: coupon, ask: () => this.use_coupons(offer.gift_id) },
    }
  }

  private use_coupons(gift_id: number): void {
    Tools.cs_data({ t: OZ_NETS.CS_LIBAO_BUY_QUAN, gift_id })
  }
}
