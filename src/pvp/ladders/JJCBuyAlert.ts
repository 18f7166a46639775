/*
 * Offers to buy or use a thing that adds challenges, and shows how many purchases are left today
 * and how many she owns. The thing it is opened with decides which ladder supplies the limit and
 * the count already bought. fresh_cview draws the numbers from getters, and the two tap handlers
 * check the same getters again before they close this alert and hand over to the next one.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { players } from '#core/tools/players'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { write_line } from '#ui/text/write_line'
import { describe } from '#ui/tips/describe'
import skin from './JJCBuyAlert.skin.xml'

/** Things that add challenges in an arena; it is opened with the thing. */
export class JJCBuyAlert extends popup(skin)<OZ_ITEM> {
  override init_view_by_type(): void {
    const id = this.adata
    this.thing.data = { type: itemtype.ITEM, id, num: 0 }
    this.name_t.text = Tools.get_item_name(itemtype.ITEM, id)
    write_line(this.desc_t, describe(itemtype.ITEM, id))
    // For kfjjcpoint the buying part is left out, so that thing can just be used here.
    this.buy_g.present = id !== OZ_ITEM.kfjjcpoint
    this.oz_evter(this.buy_b, 'touchTap', this.buy)
    this.oz_evter(this.use_b, 'touchTap', this.use)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { purchases_left: left, owned } = this
    this.buy_t.text = Tools.format(Lang.jjc77, left)
    this.use_t.text = Tools.format(Lang.jjc78, owned)
    oz_grayfy(this.buy_b, left > 0)
    oz_grayfy(this.use_b, owned > 0)
  }

  private get owned(): number {
    return Tools.get_item_num(this.adata)
  }

  /** So many she may buy a day. */
  private get limit(): number {
    // The ladder's rules name the limit, and its size depends on her VIP level.
    return players.get_vip_limit(this.ladder.rules.limit)
  }

  private get purchases_left(): number {
    // Never below 0: with a limit of 3 and 5 bought it gives 0, not -2. The test in buy relies on
    // this, since -2 would count as true and let the purchase through.
    return Math.max(0, this.limit - this.ladder.bought)
  }

  private get ladder() {
    // Anything that is not the classic ladder's item falls to the empress ladder, without a
    // further check.
    const { classic, empress } = retrv('JingJiProxy')
    return this.adata === classic.rules.item ? classic : empress
  }

  private buy(): void {
    if (!this.purchases_left) {
      Tools.float(Lang.jjc80)
      return
    }
    const item = this.adata
    // A function, so whoever calls it gets the purchases left at that moment and not those at the
    // time of the tap.
    const param = () => ({ item, res_n: this.purchases_left, max_n: this.limit })
    this.close_self()
    Tools.pop_view('BuyAlertView', {
      param,
      request: { t: OZ_NETS.CS_BUY_ITEM, item_id: item, num: 1 },
    })
  }

  private use(): void {
    const item_id = this.adata
    const of_palaces = item_id === OZ_ITEM.kfjjcpoint
    // With none owned she is told so and the alert stays open; kfjjcpoint has a text of its own,
    // the others get their name put into a common one.
    if (!this.owned) {
      const name = Tools.get_item_name(itemtype.ITEM, item_id)
      Tools.float(of_palaces ? Lang.kfjjc126 : Tools.format(Lang.jjc94, name))
      return
    }
    // Counted before the alert closes, and passed on as a fixed number.
    const has = this.owned
    this.close_self()
    Tools.pop_view('PackUseItemView', { item_id, has, style: of_palaces ? 'kfjjc' : 'jjc' })
  }
}
