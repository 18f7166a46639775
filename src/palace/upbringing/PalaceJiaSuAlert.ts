/*
 * Offers the items that shorten a consort's rest or a child's growth, above a countdown to its
 * end. Opening sets the fixed parts and listens for two notices; fresh_cview then rebuilds list
 * and countdown from the person's record, at once and again after each notice.
 */
import { OZ_COMMON } from '#core/names/common'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { on_notices } from '#hero/common/on_notices'
import { popup } from '#ui/base/view'
import { person_of } from '../common/kept'
import { growth_end } from '../state/childhood'
import { REST_ITEMS } from '../state/gifts'
import { type ConsortRecord, is_child, type Person } from '../state/records'
import skin from './PalaceJiaSuAlert.skin.xml'
import { PalaceJiaSuRender } from './PalaceJiaSuRender'

/** Up to where items shorten a rest: no more of them are offered than are of use. */
const most_shortened = ({ res_time, zyz_time }: ConsortRecord): number =>
  res_time > Tools.s_time ? res_time : Math.min(zyz_time, Tools.s_time + OZ_COMMON.MAX_QIYUAN_TIME)

/** The items that shorten a consort's rest, or a childhood. It closes when that is over. */
export class PalaceJiaSuAlert extends popup(skin)<Person> {
  static override readonly oz_support = () => ['api.yxd_gift']

  override init_view_by_type(): void {
    const fresh = () => this.fresh_cview()
    const for_child = is_child(this.adata)
    this.alert_title_t.text = for_child ? Lang.js03 : Tools.shh ? Lang.js14 : Lang.js01
    this.item_list.renderer = PalaceJiaSuRender
    this.buy_b.present = for_child
    this.oz_evter(this.buy_b, 'touchTap', () => Tools.pop_view('BuyAlertView', { param: { item: OZ_ITEM.smgl } }))
    this.oz_mediator(on_notices({ [OZ_NOTICE.ITEM_NUM_CHANGED]: fresh, [OZ_NOTICE.FZ_UPDATE]: fresh }))
    fresh()
  }

  override fresh_cview(): void {
    const { adata } = this
    // The record handed in at opening is only the fallback; what person_of finds comes first, so a
    // refresh can see a changed end.
    const data = person_of(adata) ?? adata
    const [items, time] = is_child(data) ? [[OZ_ITEM.smgl], growth_end(data)] : [REST_ITEMS, data.zyz_time]
    // Rows and countdown may get different ends for a consort. A res_time still ahead is used as
    // it is; otherwise zyz_time counts, but no further ahead than MAX_QIYUAN_TIME. If that were
    // 3600 and the rest had 5000 seconds left, rows would get now + 3600 while the countdown runs
    // the full 5000.
    const shortened = is_child(data) ? time : most_shortened(data)
    const text = (left: number): string => Lang.js02 + Tools.format_second(left, { full: 1 })
    this.item_list.data = items.map((id) => ({ id, data, time: shortened }))
    this.left_t.set_data({ until: time, text, done: () => this.close_self() })
    // Closes at once when a refresh finds the end already reached, without waiting for the
    // countdown.
    if (time <= Tools.s_time) this.close_self()
  }
}
