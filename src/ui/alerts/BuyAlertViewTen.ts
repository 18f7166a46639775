/*
 * Adapts the purchase popup to larger numbers by replacing its steps and its upper limit, and by
 * rounding counts that are typed or set on the slider.
 */
import type { BuyAlertData } from './BuyAlertView'
import { BuyAlertView } from './BuyAlertView'
import type { BuyAlertParam } from './offers'

const TEN = 10
const MILLION = 1e6

/** Buys in tens, or in steps that the caller sets. */
export class BuyAlertViewTen extends BuyAlertView {
  static override readonly S_NAME = 'BuyAlertViewTen'

  constructor(adata?: BuyAlertData | BuyAlertParam) {
    super(adata)
    const { add_1_step = 1, add_10_step = TEN } = this.wished.param
    this.most = MILLION
    // Zero, a negative number or something that is no number becomes 1, so a button can't stand
    // still or go backwards.
    this.step = Math.max(1, Number(add_1_step) || 0)
    this.leap = Math.max(1, Number(add_10_step) || 0)
  }

  /**
   * Rounds down to tens, but not below ten: 37 becomes 30 and 7 becomes 10. The buttons don't pass
   * through here.
   */
  protected override typed(count: number): number {
    return Math.max(TEN, Math.floor(count / TEN) * TEN)
  }
}
