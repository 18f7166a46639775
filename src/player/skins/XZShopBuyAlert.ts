/*
 * Offers one skin in three ways: bought for herself, asked of a friend or given to one. The
 * obstacle is worked out once, on opening, and holds back buying and asking; giving stays open,
 * since the skin goes to somebody else.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Button } from '#engine/kit/Button'
import { popup } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import { type SkinSale, skin_price } from '../state/skin_sales'
import { discount_of, note_of, obstacle } from './offer'
import skin from './XZShopBuyAlert.skin.xml'

/** A skin before it is bought, given to a friend or asked of one. */
export class XZShopBuyAlert extends popup(skin)<SkinSale> {
  override init_view_by_type(): void {
    const sale = this.adata
    const why = obstacle(sale)
    const pick = (zs: boolean) => {
      // The letter that follows the choice of a friend takes its skin from the shop proxy and not
      // from its own parameters, so the sale is recorded before the list opens.
      retrv('ShopProxy').set_cur_zx(sale)
      Tools.pop_view('ActyZQHYAlert', { zs })
    }
    const for_herself = (button: Button, go: () => void) => {
      // A dimmed button still listens, because a tap on it tells her the reason.
      button.dimmed = !!why
      this.oz_evter(button, 'touchTap', () =>
        why ? Tools.float(why === 'owned' ? Lang.xzshop005 : Lang.xzshop006) : go(),
      )
    }
    write_line(this.note_t, note_of(sale))
    this.flag.set_data(discount_of(sale))
    this.buy_b.set_price(skin_price(sale, Tools.s_time))
    for_herself(this.buy_b, () => Tools.cs_data({ t: OZ_NETS.CS_XZSHOP_BUY, id: sale.id }))
    for_herself(this.ask_b, () => pick(false))
    this.oz_evter(this.give_b, 'touchTap', () => pick(true))
  }
}
