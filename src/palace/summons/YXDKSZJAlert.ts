/*
 * Lists the rows of KSCZ that belong to the chosen tab and sells the item that pays for growth.
 * Opening the popup and changing the tab both end in fresh_cview, which builds the list anew from
 * the table, the tab and PalaceProxy.check_xt.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { EXCHANGE_PRICE, type Growth, is_buff } from '../state/quick_growth'
import skin from './YXDKSZJAlert.skin.xml'
import { YXDKSZJRender } from './YXDKSZJRender'

/** What is left of the stage's height beside the list. */
const AROUND = 500

/** One buff leads its tab, whichever line is asked for. */
const leads = ({ racial_skill_id, step }: Growth): boolean => racial_skill_id === 1002 && step === 3

/** The uses of racial skills that can be bought: those that drop things, and buffs. */
export class YXDKSZJAlert extends popup(skin) {
  static override readonly oz_support = () => ['api.kscz_cig', 'api.RACIALSKILL', 'api.XUETONG', 'api.HEROHOUGONG']

  override init_view_by_type(): void {
    const price = { price: EXCHANGE_PRICE, ccy_type: itemtype.ITEM, ccy_id: OZ_ITEM.ltp }
    this.item_list.renderer = YXDKSZJRender
    this.sco.height = this.height - AROUND
    this.oz_evter(this.buy_b, 'touchTap', () => Tools.pop_view('BuyAlertView', { item: OZ_ITEM.yys, ...price }))
    // The place of a tab is its type: 0 for things that drop, above 0 for buffs. The list goes
    // back to its top because another tab has other rows.
    this.tab_list.set_list({ data: Lang.yxd17.map((txt: string, type: number) => ({ txt, type })) }, () => {
      this.fresh_cview()
      this.sco.scrollV = 0
    })
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { check_xt } = retrv('PalaceProxy')
    this.held_t.text = `${Tools.get_item_name(itemtype.ITEM, OZ_ITEM.yys)}　${Lang.p0123}${amount_text(Tools.get_item_num(OZ_ITEM.yys))}`
    this.item_list.data = ApiTool.getAPI('KSCZ')
      .filter((row) => is_buff(row) === this.tab_list.selectedIndex > 0)
      .filter((row) => !check_xt || row.whq_id === check_xt || leads(row))
      .sort((a, b) => +leads(b) - +leads(a) || a.whq_id - b.whq_id || a.racial_skill_id - b.racial_skill_id)
      .map((row) => ({ ...row }))
  }
}
