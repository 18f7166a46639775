/*
 * Shows the goods of one shop with a switch for auto-buying as a whole, and edits the record that
 * ShopProxy keeps for the shop's kind. The switch changes that record in place, each AutoBuyRender
 * row announces a tap on its own good, and closing sends the record as it then stands.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { type AutoBuyRecord, write_auto_buy } from '../state/auto_buy'
import { alike, goods_of, type Shop } from '../state/shops'
import skin from './AutoBuyAlert.skin.xml'
import { AutoBuyRender } from './AutoBuyRender'

/** Which goods of a shop are bought when a refresh brings them. The server hears of it when this closes. */
export class AutoBuyAlert extends popup(skin)<Shop> {
  private get record(): AutoBuyRecord {
    return retrv('ShopProxy').get_auto_buy_proxy(this.adata.kind)
  }

  override init_view_by_type(): void {
    const type = this.adata.kind
    const goods = goods_of(this.adata)
    const keeper = retrv('ShopProxy').keepers.get(type)
    const data = Lang.shop_auto_switch.map((txt: string, type: number) => ({ txt, type }))
    // Index 0 means open, since !0 is true; index 1 stores false. The next line maps back the same
    // way, so a stored open of false selects index 1.
    this.switch_ui.set_list({ data }, (index) => Object.assign(this.record, { open: !index }))
    this.switch_ui.selectedIndex = Number(!this.record.open)
    this.list.renderer = AutoBuyRender
    // A good stays if it is the first one that alike matches, so of two alike goods the earlier
    // row stands for both.
    this.list.data = goods
      .filter((good) => goods.find((first) => alike(first, good)) === good)
      .map((api) => ({ type, api, str: keeper?.locked?.(api) }))
  }

  override on_remove(): void {
    Tools.cs_data({ t: OZ_NETS.CS_AUTO_BUY, type: this.adata.kind, ...write_auto_buy(this.record), skip: true })
  }
}
