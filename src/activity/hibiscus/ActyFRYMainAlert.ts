/*
 * Shows the parade before it starts: three figures, the time of the next change, her flowers and
 * the cost of starting. fresh_cview fills it from fryInfo and the pack and can be called again at
 * will. A start goes to the server as a request; this alert does not open the parade itself.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import { FLOWERS, INCENSE } from '../state/hibiscus/rules'
import skin from './ActyFRYMainAlert.skin.xml'

const COST = { type: itemtype.ITEM, id: INCENSE, num: 1 }

/** The parade before it begins. */
export class ActyFRYMainAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.FRYHERO']

  override init_view_by_type(): void {
    this.alert_title_t.text = Lang.acty_name.fry
    this.oz_mediator(new ItemNumMediator(this))
    this.oz_evter(this.help_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'fry' }))
    this.oz_evter(this.start_b, 'touchTap', this.start)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { user_shicong, change_at } = retrv('ActyProxy').fryInfo
    for (const [place, figure] of [this.first, this.second, this.third].entries()) {
      const mid = user_shicong[place]
      // A figure that already shows this one is left alone, so a redraw does not set it cheering
      // from the start.
      if (mid && figure.role_info?.mid !== mid) figure.role_info = { mid, dir: 1, ani: 'cheer' }
    }
    // When the countdown ends, the server is asked for the new figures.
    const done = (): void => Tools.cs_data({ t: OZ_NETS.CS_FRY_MAIN })
    // Without a time of change the countdown gets no data.
    this.time_t.set_data(change_at ? { until: change_at, text: Lang.parade_change, done } : undefined)
    this.flowers.set_data(FLOWERS.map((id) => ({ type: itemtype.ITEM, id, num: Tools.get_item_num(id) })))
    this.start_b.set_cost({ type: COST.type, id: COST.id, xh: COST.num })
  }

  private start(): void {
    const flowers = { type: itemtype.ITEM, id: FLOWERS[0] ?? 0, num: 1 }
    // One flower of the first kind is needed to begin; the other two kinds are not asked for.
    // Without it she is shown where to get some.
    if (!Tools.get_item_num(flowers.id)) Tools.pop_view('GetWayView', flowers)
    else Tools.cs_data({ t: OZ_NETS.CS_FRY_FIGHT })
  }
}
