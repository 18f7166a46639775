import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import { post_dot } from '../state/shop/RoyalShop'
import type { SkinSale } from '../state/skin_sales'
import { obstacle } from './offer'
import { XZShopInfoRender } from './XZShopInfoRender'
import skin from './XZShopMainAlert.skin.xml'
import { XZShopRender } from './XZShopRender'

/** What is left of the stage's height beside the content, and the height that two rows of skins need. */
const AROUND = 280
const ROOM = 924

const rank = (sale: SkinSale): number => [undefined, 'no_hero', 'owned'].indexOf(obstacle(sale))

/** The skins on sale; behind them a tab for each list of messages. */
export class XZShopMainAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.SKINSHOP', 'api.SKIN', 'api.TXNAME']

  /** The tab whose messages are on their way. */
  private asked = 0

  override init_view_by_type(): void {
    this.body_g.height = Math.min(ROOM, this.height - AROUND)
    this.sales.list.renderer = XZShopRender
    this.post.list.renderer = XZShopInfoRender
    this.cards_ui.set_data(`${itemtype.ITEM}|${OZ_ITEM.royal_dh_card}`)
    this.oz_mediator(new ItemNumMediator(this))
    this.fresh_cview()
  }

  /** `stale`: the messages have changed, and are asked for again; also when those of another tab came last. */
  override fresh_cview(stale?: boolean): void {
    const { xzshop_info_type, xzshop_info_data } = retrv('ShopProxy')
    const data = Lang.skin_tabs.map((txt: string, type: number) => ({
      txt,
      type,
      ts: !!Tools.get_tishi(post_dot(type)),
    }))
    this.tab_ui.set_list({ data, turns: [this.post] }, () => this.fresh_cview(true))
    const type = this.tab_ui.selectedIndex
    this.sales_g.visible = !type
    this.post.visible = !!type && type === xzshop_info_type
    if (type) this.post.set_data(xzshop_info_data)
    else this.sales.set_data(ApiTool.getAPI('SKINSHOP').toSorted((a, b) => rank(a) - rank(b)))
    if (type === xzshop_info_type) this.asked = 0
    if (!type || (!stale && (type === xzshop_info_type || type === this.asked))) return
    this.asked = type
    Tools.cs_data({ t: OZ_NETS.CS_XZSHOP_INFO, type })
  }
}
