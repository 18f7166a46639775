/*
 * Draws one recharge as a cell and starts its purchase on a tap. The cell's data is only an id,
 * and the row is looked up again for each drawing and each tap. Drawing combines goods, bonus and
 * price, which subclasses override, as they do tapped, to change what is sold or how it is paid.
 */
import { channel } from '#core/config/channel'
import { retrv } from '#core/facade/proxies'
import { gold } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NOTICE } from '#core/names/notices'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { AwardEntry } from '#core/tools/awards'
import { DIRECT_PACKS, recharge } from '#core/tools/recharge'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { charge_text } from '#ui/trade/words'
import { charge_row, ZIJIN_PER_MONEY } from '../state/products'
import skin from './WXRechargeRender.skin.xml'

export type Charge = Row<'RECHARGE'>

/** The more it costs, the larger the vessel. */
const VESSELS = [
  [198, 'chest'],
  [30, 'pouch'],
  [0, 'ingot'],
] as const

/** Gold or a pack for money, by the id of the recharge. */
export class WXRechargeRender extends row(skin)<number> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => {
      const charge = charge_row(this.data ?? 0)
      if (charge) this.tapped(charge)
    })
  }

  override oz_dataChanged(): void {
    const charge = charge_row(this.data ?? 0)
    // For an id without a row the cell keeps what it showed before.
    if (!charge) return
    const pack = DIRECT_PACKS.includes(charge.id)
    const { type, num } = this.goods(charge)
    const bonus = pack ? 0 : this.bonus(charge)
    // The first limit reached wins, so the list must run from high to low: 198 gives the chest, 30
    // the pouch and 6 the ingot.
    const vessel = VESSELS.find(([from]) => charge.money >= from)?.[1]
    const dye = type === itemtype.ZIJIN ? 'purple' : 'gold'
    this.name_t.text = pack ? charge.shuoming : `${amount_text(num)}${Tools.get_item_name(type, 0)}`
    this.heap_p.source = pack ? 'thing-gift_png' : `thing-${vessel}_png?dye:${dye}`
    // A bonus of 1 takes the first text; 0 looks at index -1, finds nothing and empties the flag.
    this.flag.set_data(Lang.pay_bonus[bonus - 1] ?? '')
    // With a bonus of 2 and an amount of 60 this tells of 120 extra.
    this.extra_t.text = bonus ? Tools.format(Lang.pay_extra, bonus * num) : ''
    this.buy_b.set_price(this.price(charge))
    this.count_t.present = recharge.check_show_dollar()
    this.count_t.text = Tools.format(Lang.pay_counts, charge.money)
  }

  protected goods({ num }: Charge): AwardEntry {
    return gold(num)
  }

  /** So many times the amount comes on top of it. */
  protected bonus({ money }: Charge): number {
    const { recharge_info, is_three_pay } = retrv('GameProxy')
    // Without an entry for this sum of money there is no bonus; with one it is 1, or 2 when
    // is_three_pay is true.
    return recharge_info[money] ? 1 + Number(is_three_pay) : 0
  }

  /**
   * Here the price is text; the entry in the return type lets RechargeRender ask for zijin.
   */
  protected price(charge: Charge): AwardEntry | string {
    return channel.IsDouyinIos() ? `${charge.money * ZIJIN_PER_MONEY}` : charge_text(charge)
  }

  protected tapped({ id }: Charge): void {
    // Checked first, so the limit holds back packs as well as gold.
    if (Tools.pay_limit()) Tools.float(Lang.p0089)
    else if (DIRECT_PACKS.includes(id)) Tools.pop_view('BuyZhiGouAlert', { key: id })
    else Tools.notice(OZ_NOTICE.CHECK_RECHARGE, id)
  }
}
