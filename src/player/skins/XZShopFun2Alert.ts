/*
 * Shows a request in either direction and wires its buttons to match. When she is asking, the one
 * button sends the request; when she is answering, she can refuse it or go on to the gift letter,
 * where the skin is paid for.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { SkinSale } from '../state/skin_sales'
import { SkinLetterAlert } from './SkinLetterAlert'

/** A request for a skin: her own, from the list of friends, or one that she answers. */
export class XZShopFun2Alert extends SkinLetterAlert {
  static override readonly S_NAME = 'XZShopFun2Alert'

  protected write(sale: SkinSale): void {
    const { id = 0, user_id, is_friend } = this.adata
    // An open list of friends means that she is the one who asks; the letter's own `zs` is not
    // consulted.
    const asking = !!Tools.check_view_state('ActyZQHYAlert', 'alert')
    const ask = () => Tools.cs_data({ t: OZ_NETS.CS_XZSHOP_SY, to_id: user_id, id: sale.id })
    this.address(asking)
    this.alert_title_t.text = Lang.skin_tabs[2]
    this.skin_t.text = Tools.format(Lang.xzshop020, sale.skin_name)
    this.refuse_b.present = !asking
    // A request from somebody who is not a friend can only be refused.
    this.do_b.present = asking || !!is_friend
    this.do_b.set_price(asking ? Lang.xzshop019 : Lang.xzshop012)
    this.oz_evter(this.do_b, 'touchTap', () => (asking ? ask() : this.grant()))
    this.oz_evter(this.refuse_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_XZSHOP_JJ, id }))
  }

  private grant(): void {
    // The request's id travels on as ask_id, which ties the gift to the request it answers.
    Tools.pop_view('XZShopFunAlert', { ...this.adata, zs: true, ask_id: this.adata.id })
    this.close_self()
  }
}
