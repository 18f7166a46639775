/*
 * One row of the gift shop: what a gift brings, how many she owns, and buttons to buy or send it.
 * Both taps pass through `unlocked`, which stops players below the required VIP level, before
 * `buy` or `give` opens the next view. Dimmed buttons still react, so that she learns the reason
 * from a toast.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Num } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Rows } from '#core/tables/rows/Rows'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './SongliRender.skin.xml'

/**
 * The table row plus the player who is to receive the gift.
 */
type Gift = Rows['FRIENDGIFT'] & { to_id: Num }

const is_locked = ({ can_buy_vip }: Gift): boolean => retrv('GameProxy').user_vip < can_buy_vip

/** A gift to buy and to send. */
export class SongliRender extends row(skin)<Gift> {
  override init_render(): void {
    // Bound once per row; the gift is looked up at the tap, so a row that has been given other
    // data acts on what it shows now.
    this.oz_evter(this.buy_b, 'touchTap', () => this.unlocked(buy))
    this.oz_evter(this.give_b, 'touchTap', () => this.unlocked(give))
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { item_id: id, qmd, price_type, price, can_buy_vip } = this.data
    const owned = retrv('PackProxy').get_item_num(id)
    const locked = is_locked(this.data)
    this.item.data = { id, type: itemtype.ITEM, chicun: 100 }
    this.name_t.text = ApiTool.getAPINode('EQUIP', { id })?.name ?? ''
    this.gain_t.text = `${Lang.qmdu}+${qmd}`
    this.owned_t.text = Tools.format(Lang.friend_owned, owned)
    // Below the required level the button names that level instead of the price.
    this.buy_b.set_price(locked ? Tools.format(Lang.sli06, can_buy_vip) : { type: price_type, id: 0, num: price })
    this.buy_b.dimmed = locked
    this.give_b.dimmed = locked || !owned
  }

  private unlocked(run: (gift: Gift) => void): void {
    if (!this.data) return
    if (is_locked(this.data)) Tools.float(Tools.format(Lang.sli05, this.data.can_buy_vip))
    else run(this.data)
  }
}

function buy({ item_id, price, price_type, vip_limit }: Gift): void {
  // A function, so the number already bought is read when the alert asks for it and not when it is
  // opened.
  const param = () => {
    const bought = retrv('FriendProxy').friend_gift_log[item_id]?.num ?? 0
    // With a limit of 10 and 3 bought, 7 are left; a count above the limit gives 0. A `vip_limit`
    // of 0 means that no limit is passed on.
    const limit = vip_limit ? { res_n: Math.max(0, vip_limit - bought), week: true } : {}
    return { item: item_id, price, ccy_type: price_type, max_n: true, ...limit }
  }
  Tools.pop_view('BuyAlertView', { request: { t: OZ_NETS.CS_FRIEND_BUY, id: item_id, num: 0 }, param })
}

/**
 * With none in the pack there is nothing to choose from, so a toast takes the place of the view.
 */
function give({ item_id, to_id }: Gift): void {
  const has = retrv('PackProxy').get_item_num(item_id)
  if (has) Tools.pop_view('PackUseItemView', { item_id, has, style: 'gift', to_id })
  else Tools.float(Lang.sli07)
}
