import { zijin } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import type { AwardEntry } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { DIRECT_PACKS, ZIJIN_PER_MONEY } from '../state/products'
import { type Charge, WXRechargeRender } from './WXRechargeRender'

/** Gold or a pack for zijin. */
export class RechargeRender extends WXRechargeRender {
  protected override bonus(): number {
    return 0
  }

  protected override price({ money }: Charge): AwardEntry {
    return zijin(money * ZIJIN_PER_MONEY)
  }

  protected override tapped({ id, money, num }: Charge): void {
    const price = money * ZIJIN_PER_MONEY
    const question = Tools.format(Lang.r0038, price, `${num}${Lang.ybao}`)
    if (DIRECT_PACKS.includes(id)) Tools.pop_view('BuyZhiGouAlert', { key: id })
    else Tools.ask_to_pay([zijin(price)], question, { t: OZ_NETS.CS_WX_BUY_YBAO, id })
  }
}
