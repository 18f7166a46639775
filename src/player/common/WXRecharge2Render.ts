/*
 * Sells zijin in place of gold, with the amount taken from the row's money and not its num.
 */
import type { AwardEntry } from '#core/tools/awards'
import { zijin_for } from '../state/products'
import { type Charge, WXRechargeRender } from './WXRechargeRender'

/** Zijin for money, whichever recharge sells it. */
export class WXRecharge2Render extends WXRechargeRender {
  protected override goods({ money }: Charge): AwardEntry {
    return zijin_for(money)
  }

  /**
   * Cuts a bonus of 2 to 1, so at most the same amount comes on top.
   */
  protected override bonus(charge: Charge): number {
    return Math.min(1, super.bonus(charge))
  }
}
