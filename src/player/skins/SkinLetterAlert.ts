import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Face, own_face } from '#social/state/face'
import { popup } from '#ui/base/view'
import type { SkinSale } from '../state/skin_sales'
import skin from './SkinLetterAlert.skin.xml'

/** The other player, and the message of hers that is being answered. */
export interface Letter extends Pick<Face, 'name' | 'avatar' | 'user_id'> {
  id?: number
  is_friend?: boolean
  /** A gift is given, not received; it may answer a request. */
  zs?: boolean
  ask_id?: number | undefined
}

/** A letter about the shop's current skin, between the player and somebody else. */
export abstract class SkinLetterAlert extends popup(skin)<Letter> {
  protected abstract write(sale: SkinSale): void

  override init_view_by_type(): void {
    const sale = retrv('ShopProxy').scr_xz_info
    if (!sale) return
    this.figure_p.source = sale.source
    this.write(sale)
  }

  protected address(outgoing: boolean): void {
    const [to, from] = outgoing ? [this.adata, own_face()] : [own_face(), this.adata]
    this.to_ui.set_data(to.avatar)
    this.to_t.text = Tools.format(Lang.xzshop017, to.name)
    this.from_ui.set_data(from.avatar)
    this.from_t.text = Tools.format(Lang.xzshop018, from.name)
  }
}
