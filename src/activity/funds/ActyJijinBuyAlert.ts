/*
 * Tells PaidSideAlert what buying a tier of a fund brings: its name, its pack, and the paid award
 * of each step with whether it has been reached. The row in adata stands for the whole tier, whose
 * rows are found by its act_id, type and order.
 */
import { retrv } from '#core/facade/proxies'
import { type PaidSide, PaidSideAlert } from '../common/PaidSideAlert'
import { BLOOD_KIND, type FundRow, get_fund_apis, get_libao } from '../state/funds/families'
import { tier_name } from './names'

/** Buys the tier that begins with that row. */
export class ActyJijinBuyAlert extends PaidSideAlert<FundRow> {
  static override readonly S_NAME = 'ActyJijinBuyAlert'

  protected override paid_side(): PaidSide {
    const { act_id, type, order } = this.adata
    const steps = get_fund_apis(act_id, { type, order }).map((row) => ({
      award: row.advance_award,
      reached: retrv('Acty2Proxy').step_of(row).reached,
    }))
    return { name: tier_name(this.adata), steps, pack: get_libao(this.adata), golden: type === BLOOD_KIND }
  }
}
