/*
 * Shows the player's stamina against its limit and offers four buttons that lead to more of
 * either. The labels are set once, while `fresh_cview` words the figures anew from getters that
 * keep nothing between calls. A tap goes through `fun_click`, which closes the pop-up and then
 * sends a notice, opens GetWayView or, by `ask_to_use`, asks before the request is sent.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { raised_limit } from '#core/tools/stamina_limit'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { out_of } from '#ui/cells/amounts'
import { level_stamina } from '#ui/cells/currencies'
import skin from './TiLiGetWay.skin.xml'

/** Ways to more stamina, and to more room for it. */
export class TiLiGetWay extends popup(skin) {
  static override readonly oz_support = () => ['res.sweet_getway']

  /** Items that are used at once. */
  readonly max_num = 950

  override init_view_by_type(): void {
    this.show_t.text = Lang.yh001
    this.buytl_b.label = Lang.tytitle14
    this.daoju_b.label = Lang.yh005
    this.get_b.label = Lang.p0066
    this.yj_b.label = Lang.stary06
    this.tili.data = { type: itemtype.TILI, id: 0 }
    this.item.data = { type: itemtype.ITEM, id: OZ_ITEM.sqhxm }
    for (const button of [this.buytl_b, this.daoju_b, this.get_b, this.yj_b])
      this.oz_evter(button, 'touchTap', this.fun_click)
    this.oz_mediator(new ItemNumMediator(this))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { cap, owned, raised, full } = this
    // With none owned, no raised limit is named; once the cap is full, `rest` drops both phrases
    // for a single one.
    const more = owned ? Tools.format(Lang.yh004, raised) : Lang.yh003
    const rest = full ? Lang.yh009 : Tools.format(Lang.yh010, owned) + more
    this.has_t.text = out_of(Tools.get_item_num(0, itemtype.TILI), level_stamina())
    this.limit_t.text = Tools.format(Lang.tili_limits, level_stamina())
    this.show2_t.text = Tools.format(Lang.yh002, cap) + rest
    // This is the exact opposite of the refusal in `fun_click`; change both together, or the
    // button's look and its answer part ways.
    oz_grayfy(this.yj_b, owned > 0 && !full)
  }

  private get cap(): number {
    return retrv('GameProxy').max_tili || 0
  }
  private get owned(): number {
    return Tools.get_item_num(OZ_ITEM.sqhxm)
  }
  private get raised(): number {
    return raised_limit(this.cap, this.owned).limit
  }
  private get full(): boolean {
    return this.cap >= OZ_COMMON.MAX_TILI
  }

  /** All ways lead away from here; a refusal stays. */
  private fun_click({ currentTarget: tapped }: TouchEvent): void {
    // The refusal must come before `close_self`, so that the pop-up stays. A full cap is named
    // first, even when none are owned.
    if (tapped === this.yj_b && (this.full || !this.owned)) {
      Tools.float(this.full ? Lang.yh007 : Lang.yhy075)
      return
    }
    this.close_self()
    if (tapped === this.buytl_b) Tools.notice(OZ_NOTICE.SHOW_BUY_TILI, itemtype.TILI)
    else if (tapped === this.daoju_b) Tools.pop_view('GetWayView', { type: itemtype.TILI })
    else if (tapped === this.get_b) Tools.pop_view('GetWayView', { type: itemtype.ITEM, id: OZ_ITEM.sqhxm })
    else this.ask_to_use()
  }

  private ask_to_use(): void {
    const { owned, cap, raised, max_num } = this
    const thing = Tools.get_item_name(itemtype.ITEM, OZ_ITEM.sqhxm)
    // The number in the question is capped: with 1200 owned it says 950. The request itself
    // carries no count.
    const question = Tools.format(Lang.yh008, Math.min(owned, max_num), cap, raised, thing)
    Tools.ask_first(question, { t: OZ_NETS.CS_TILI_LIMIT })
  }
}
