/*
 * Turns the trades made with several merchants at once into the runs of a RunsAlert, one for each
 * merchant, in the order received. A merchant without `award2` gets an empty second group.
 */
import { Lang } from '#core/tables/Lang'
import { amount_text } from '#ui/cells/amounts'
import { type Runs, RunsAlert } from '#ui/fights/RunsAlert'
import type { Traded } from '../state/trade/TradeProxy'

/** What all merchants of a palace gave at once. */
export class TradeSDAlert extends RunsAlert<readonly Traded[]> {
  static override readonly S_NAME = 'TradeSDAlert'

  protected override result(merchants: readonly Traded[]): Runs {
    // Taken by position, so the order of the texts in Lang.trade16 matters.
    const [cost_text, traded, completed, count_text] = Lang.trade16
    return {
      title: Lang.trade17,
      runs: merchants.map(({ name, num, cost, award, award2 = [] }) => ({
        title: name,
        lines: [`${cost_text}${amount_text(cost)}`, `${count_text}${num}`],
        groups: [
          { caption: traded, awards: award },
          { caption: completed, awards: award2 },
        ],
      })),
    }
  }
}
