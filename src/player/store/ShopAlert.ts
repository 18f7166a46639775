import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { shop_type } from '#core/names/player'
import { Lang } from '#core/tables/Lang'
import { recharge } from '#core/tools/recharge'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { RechargeRender } from '../common/RechargeRender'
import { WXRechargeRender } from '../common/WXRechargeRender'
import skin from './ShopAlert.skin.xml'

/** What is left of the stage's height beside the goods, and the height of three rows. */
const [AROUND, THREE_ROWS] = [520, 828]

/** The shop: gold and zijin. */
export class ShopAlert extends popup(skin)<{ tab?: number; type?: number } | undefined> {
  static override readonly oz_support = () => ['api.RECHARGE', 'api.VIP', `data.${OZ_NETS.CS_RECHARGE_INFO}`]

  listNotificationInterests(): readonly string[] {
    return [OZ_NOTICE.FRESH_SHOP]
  }

  handleNotification(): void {
    this.fresh_cview()
  }

  override init_view_by_type(): void {
    const data = [
      { txt: Lang.ybao, type: shop_type.yb },
      { txt: Lang.hs0034, type: shop_type.zjb },
    ]
    const wanted = this.adata?.tab || (recharge.pay_zjb ? shop_type.zjb : shop_type.yb)
    this.goods_s.height = Math.min(THREE_ROWS, this.height - AROUND)
    this.tab_ui.set_list({ data }, this.tab_click, this)
    this.tab_ui.selectedIndex = Number(wanted === shop_type.zjb)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const gold = this.tab_ui.type === shop_type.yb
    this.vip_ui.set_data(Lang.vip_rights_btn, () => Tools.pop_view('VIPTeQuanView'))
    this.list.renderer = gold && recharge.pay_zjb ? RechargeRender : WXRechargeRender
    this.list.data = gold ? recharge.get_ybao_recharge_arr() : recharge.get_zjin_recharge_arr()
  }

  private tab_click(): void {
    this.goods_s.scrollV = 0
    this.fresh_cview()
  }
}
