/*
 * Shows the ranking of a wish event on one tab and the awards of its tiers on the other, both
 * under the same note. The ranked rows and her own come ready in adata, while tiers and end times
 * are looked up here.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import type { Ranked } from '#core/names/messages/player'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { SETTLING, terms_of } from '../state/wishes/pools'

interface Param {
  rankList: readonly Ranked[]
  self: Ranked | undefined
  act_id: Id
  /** The act whose tiers hold, where that is another. */
  api_actid?: Id
  /** The tab shown first: 2 has the awards. */
  type?: number
}

/** Who has the most wish points, and what the places get. */
export class Acty222RankAlert extends RankAlert<Ranked, Param> {
  static override readonly S_NAME = 'Acty222RankAlert'
  static override readonly oz_support = () => ['api.acty146_cig']

  protected readonly title = Lang.acty7543[0]
  /**
   * type counts from 1 and first_tab from 0: 2 becomes 1, the awards, and no type becomes 0. As a
   * field it is set during construction, so adata must be there by then.
   */
  protected override readonly first_tab = (this.adata.type ?? 1) - 1

  protected tabs(): RankTab<Ranked>[] {
    const { self, rankList, act_id, api_actid = act_id } = this.adata
    const run = retrv('Acty2Proxy').get_acty(act_id)
    const tiers = ApiTool.getAPINodes('ACTY146_RANK', { act_id: Number(api_actid) }) ?? []
    const [ranking, awards] = Lang.acty7543
    const times = run && [
      Tools.format(Lang.acty222_07, date_text(run.endTime)),
      Tools.format(Lang.acty_hh12, date_text(run.endTime + SETTLING)),
    ]
    // The extra line comes first and only where integral is exactly 0; without terms the
    // comparison is false and filter drops it.
    const note = [terms_of(run?.id ?? 0)?.integral === 0 && Lang.acty7586, ...(times ?? [])].filter(Boolean).join('\n')
    // The last tier's bottom is the number of places, so the tiers must stay in ascending order.
    // Rank 0 stands for no place.
    return [
      { txt: ranking, note, rows: rankList, own: self, places: tiers.at(-1)?.bottom, heads: Lang.acty222_09 },
      { txt: awards, note, tiers, rank: self?.rank ?? 0 },
    ]
  }
}
