/*
 * Shows the ranking from the server's reply in one tab and the prizes by rank in the other. Both
 * carry the same note, which names the period and its last day.
 */
import { retrv } from '#core/facade/proxies'
import { COINS } from '#core/names/activity'
import type { Replies } from '#core/names/messages'
import type { Ranked } from '#core/names/messages/player'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { own_place } from '#guild/common/own_place'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { period_of } from '../state/coins/rules'
import { is_over } from '../state/entry'

/** Who has spent the most firefly coins in these three days. */
export class ActyMHLRankAlert extends RankAlert<Ranked, Replies['SC_MHL_RANK']> {
  static override readonly S_NAME = 'ActyMHLRankAlert'
  static override readonly oz_support = () => ['api.MHL_RANK']

  protected readonly title = Lang.acty7543[0]
  /**
   * Type 2 opens on the prizes: true becomes 1, the second tab. It is worked out while the popup
   * is built, so `adata` must be set by then.
   */
  protected override readonly first_tab = Number(this.adata.type === 2)

  protected tabs(): RankTab<Ranked>[] {
    const { rankList: rows } = this.adata
    const her = own_place(rows)
    const tiers = ApiTool.getAPINodes('MHL_RANK', { act_id: retrv('Acty2Proxy').mhl_act_id }) ?? []
    const [ranking, prizes] = Lang.acty7543
    return [
      { txt: ranking, note: this.period, rows, ...her, places: tiers.at(-1)?.bottom, heads: Lang.mhl_dh_tips[5] },
      { txt: prizes, note: this.period, tiers, rank: her.own?.rank },
    ]
  }

  private get period(): string {
    const run = retrv('Acty2Proxy').get_acty(COINS)
    if (!run) return ''
    // Once the run is over the time is held at its end, so the offset never goes beyond the length
    // of the run.
    const { number, end } = period_of(Math.min(Tools.s_time, run.endTime) - run.startTime)
    // `end` is counted from the start of the run, hence the start is added back to get a date.
    return Tools.format(
      is_over(run) ? Lang.mhl_rank_over : Lang.mhl_rank_tips,
      number,
      date_text(run.startTime + end, 'yr'),
    )
  }
}
