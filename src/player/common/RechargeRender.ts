/*
 * Reuses the recharge cell for purchases paid in zijin: the price follows from the row's money,
 * and a tap asks her to confirm before the request with the row's id goes out.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import type { AwardEntry } from '#core/tools/awards'
import { DIRECT_PACKS } from '#core/tools/recharge'
import { Tools } from '#core/tools/Tools'
import { zijin_for } from '../state/products'
import { type Charge, WXRechargeRender } from './WXRechargeRender'

/** Gold or a pack for zijin. */
export class RechargeRender extends WXRechargeRender {
  /**
   * With 0 the base class leaves the flag and the extra amount empty.
   */
  protected override bonus(): number {
    return 0
  }

  protected override price({ money }: Charge): AwardEntry {
    return zijin_for(money)
  }

  protected override tapped({ id, money, num }: Charge): void {
    const price = zijin_for(money)
    const question = Tools.format(Lang.r0038, price.num, `${num}${Lang.ybao}`)
    // Packs have a pop-up of their own, so the question serves only gold.
    if (DIRECT_PACKS.includes(id)) Tools.pop_view('BuyZhiGouAlert', { key: id })
    else Tools.ask_to_pay([price], question, { t: OZ_NETS.CS_WX_BUY_YBAO, id })
  }
}
