/*
 * Serves both ends of a gift, told apart by `zs`. When giving, the button shows the price and buys
 * the skin for the other player; when receiving, it claims the gift by the id of its message.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type SkinSale, skin_price } from '../state/skin_sales'
import { obstacle } from './offer'
import { SkinLetterAlert } from './SkinLetterAlert'

/** A skin as a gift: she gives it, or claims it. */
export class XZShopFunAlert extends SkinLetterAlert {
  static override readonly S_NAME = 'XZShopFunAlert'

  protected write(sale: SkinSale): void {
    const { zs = false } = this.adata
    this.address(zs)
    this.alert_title_t.text = zs ? Lang.skin_give : Lang.skin_tabs[1]
    this.skin_t.text = sale.skin_name
    this.do_b.set_price(zs ? skin_price(sale, Tools.s_time) : Lang.skin_claim)
    this.oz_evter(this.do_b, 'touchTap', () => (zs ? this.give(sale) : this.claim(sale)))
  }

  private give({ id, skin_name }: SkinSale): void {
    const { name, user_id, ask_id } = this.adata
    // Noted before the request leaves, so that it is in place when the answer comes. The id is
    // undefined unless the gift grants a request.
    retrv('ShopProxy').zs_skin_info = { name, skin: skin_name, id: ask_id }
    // It is the same request as a purchase for herself; to_id names the receiver.
    Tools.cs_data({ t: OZ_NETS.CS_XZSHOP_BUY, id, to_id: user_id })
  }

  private claim(sale: SkinSale): void {
    // Only a missing hero stops the claim here.
    if (obstacle(sale) === 'no_hero') Tools.float(Lang.xzshop006)
    else Tools.cs_data({ t: OZ_NETS.CS_XZSHOP_JS, id: this.adata.id ?? 0 })
  }
}
