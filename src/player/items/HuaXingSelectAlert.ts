import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import { type Card, FeiziRender } from '#palace/common/FeiziRender'
import { as_row, is_dead } from '#palace/state/records'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import { charm_room } from '../state/charm'
import skin from './HuaXingSelectAlert.skin.xml'

class CharmRender extends FeiziRender {
  protected override render_click(fz: Card): void {
    const [hxz_num, blhz_num] = [Tools.get_item_num(OZ_ITEM.hxzhu), Tools.get_item_num(OZ_ITEM.blhz)]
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
    const people: Card[] = this.tab_ui.selectedIndex
      ? hzs_list1.filter((child) => !is_dead(child))
      : Object.values(mn_d).map(as_row)
    const first = Number(Number(this.adata) === OZ_ITEM.blhz)
    const raised = people.filter(({ meili }) => charm_room(meili, first, 1 - first))
    this.has_t.text = `${Tools.get_item_name(itemtype.ITEM, this.adata)} ×${Tools.get_item_num(this.adata)}`
    this.paged.set_data(raised.sort((a, b) => b.meili - a.meili))
  }

  private tab_click(): void {
    this.fresh_cview()
    this.paged.turn_to(1)
  }
}
