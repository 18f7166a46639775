import { channel } from '#core/config/channel'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NOTICE } from '#core/names/notices'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { AwardEntry } from '#core/tools/awards'
import { GOLD, recharge } from '#core/tools/recharge'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { money_text } from '#ui/trade/words'
import { charge_row, DIRECT_PACKS, ZIJIN_PER_MONEY } from '../state/products'
import skin from './WXRechargeRender.skin.xml'

export type Charge = Row<'RECHARGE'>

/** The more it costs, the larger the vessel. */
const VESSELS = [
  [198, 'chest'],
  [30, 'pouch'],
  [0, 'ingot'],
] as const

/** A recharge for money, by its id. */
export class WXRechargeRender extends row(skin)<number> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => {
      const charge = charge_row(this.data ?? 0)
      if (charge) this.tapped(charge)
    })
  }

  override oz_dataChanged(): void {
    const charge = charge_row(this.data ?? 0)
    if (!charge) return
    const pack = DIRECT_PACKS.includes(charge.id)
    const gold = charge.type === GOLD
    const amount = gold ? charge.num : charge.heishi
    const bonus = pack ? 0 : this.bonus(charge)
    const vessel = VESSELS.find(([from]) => charge.money >= from)?.[1]
    this.name_t.text = pack
      ? charge.shuoming
      : `${amount_text(amount)}${Tools.get_item_name(gold ? itemtype.YBAO : itemtype.ZIJIN, 0)}`
    this.heap_p.source = pack ? 'thing-gift_png' : `thing-${vessel}_png?dye:${gold ? 'gold' : 'purple'}`
    this.flag.set_data(Lang.pay_bonus[bonus - 1] ?? '')
    this.extra_t.text = bonus ? Tools.format(Lang.pay_extra, bonus * amount) : ''
    this.buy_b.set_price(this.price(charge))
    this.count_t.present = recharge.check_show_dollar()
    this.count_t.text = Tools.format(Lang.pay_counts, charge.money)
  }

  /** So many times the amount comes on top of it. */
  protected bonus({ money, type }: Charge): number {
    const { recharge_info, is_three_pay } = retrv('GameProxy')
    return recharge_info[money] ? 1 + Number(is_three_pay && type === GOLD) : 0
  }

  protected price({ money }: Charge): AwardEntry | string {
    return channel.IsDouyinIos() ? `${money * ZIJIN_PER_MONEY}` : money_text(money)
  }

  protected tapped({ id }: Charge): void {
    if (Tools.pay_limit()) Tools.float(Lang.p0089)
    else if (DIRECT_PACKS.includes(id)) Tools.pop_view('BuyZhiGouAlert', { key: id })
    else Tools.notice(OZ_NOTICE.CHECK_RECHARGE, id)
  }
}
