import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { type PaidSide, PaidSideAlert } from '../common/PaidSideAlert'
import { get_libao } from './ActyQYXLJJUI'

/** Buys the paid side of a series' fund, given the schedule id of the series. */
export class ActyDJBuyAlert extends PaidSideAlert<number> {
  static override readonly S_NAME = 'ActyDJBuyAlert'

  protected override paid_side(): PaidSide {
    const steps = retrv('Acty2Proxy').fund_steps(this.adata)
    return {
      name: Lang.acty102_21,
      steps: steps.map(({ more, reached }) => ({ award: more.award, reached })),
      pack: get_libao(this.adata),
    }
  }
}
