/*
 * Shows the people on whom a charm item would work, and a tap on one leads on to the alert for the
 * number of points. The list is built anew from PalaceProxy when the tab changes and when the
 * notice of a finished gift arrives, so charm, order and the number held follow what was spent.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import { type Card, FeiziRender } from '#palace/common/FeiziRender'
import { why_busy } from '#palace/state/busy'
import { gains_charm } from '#palace/state/cultivation'
import { as_row, is_child } from '#palace/state/records'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import { charm_room } from '../state/charm'
import skin from './HuaXingSelectAlert.skin.xml'

class CharmRender extends FeiziRender {
  /**
   * Both stocks are read at the tap and handed over, since one gift may draw on both items.
   */
  protected override render_click(fz: Card): void {
    const hxz_num = Tools.get_item_num(OZ_ITEM.hxzhu)
    const blhz_num = Tools.get_item_num(OZ_ITEM.blhz)
    Tools.pop_view('AddMeiliView', { fz, hxz_num, blhz_num })
  }
}

/** Asks who is to have a charm item: one of those whose charm it raises, the most charming first. */
export class HuaXingSelectAlert extends popup(skin)<Cell> {
  static override readonly oz_support = () => FeiziRender.TABLES

  override init_view_by_type(): void {
    this.paged.list.renderer = CharmRender
    this.tab_ui.set_list(
      { data: Lang.charm_tabs.map((txt: string, type: number) => ({ txt, type })) },
      this.tab_click,
      this,
    )
    this.oz_mediator(new ItemNumMediator(this))
    this.oz_mediator({
      listNotificationInterests: () => [OZ_NOTICE.SCDJ_OVER],
      handleNotification: () => this.fresh_cview(),
    })
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { mn_d, hzs_list1 } = retrv('PalaceProxy')
    // The first tab has index 0 and takes the values of mn_d; another index takes the list.
    const people = this.tab_ui.selectedIndex ? hzs_list1 : Object.values(mn_d)
    // Becomes 1 for blhz and 0 otherwise. The filter below therefore asks for the room that a
    // single piece of this very item gives: 1 and 0, or 0 and 1.
    const first = Number(Number(this.adata) === OZ_ITEM.blhz)
    const raised: Card[] = people
      .filter((who) => gains_charm(who) && !why_busy(who, ['ill', 'offer']) && charm_room(who.meili, first, 1 - first))
      .map((who) => (is_child(who) ? who : as_row(who)))
    this.has_t.text = `${Tools.get_item_name(itemtype.ITEM, this.adata)} ×${Tools.get_item_num(this.adata)}`
    // Sorting in place is harmless to the proxy's own lists, because filter and map have made a
    // new array.
    this.paged.set_data(raised.sort((a, b) => b.meili - a.meili))
  }

  private tab_click(): void {
    // The new tab's people must be in the pages before the first page is turned to.
    this.fresh_cview()
    this.paged.turn_to(1)
  }
}
