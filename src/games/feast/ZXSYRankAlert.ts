/*
 * Shows the ranking of a feast under one tab and the awards for its places under the other. While
 * the proxy has no ranking yet, the list and her own rank are undefined and the tabs are built all
 * the same.
 */
import { retrv } from '#core/facade/proxies'
import type { Ranked } from '#core/names/messages/player'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'

/** Who has the most points of a feast, and what the places get. */
export class ZXSYRankAlert extends RankAlert<Ranked, { type?: number } | undefined> {
  static override readonly S_NAME = 'ZXSYRankAlert'
  static override readonly oz_support = () => ['api.acty146_cig']

  protected readonly title = Lang.acty7543[0]
  /**
   * The type counts from 1 and the tabs from 0, so type 2 opens the awards. Without a type it is
   * the ranking.
   */
  protected override readonly first_tab = (this.adata?.type ?? 1) - 1

  protected tabs(): RankTab<Ranked>[] {
    const { feast_ranking, act_id } = retrv('ActyZXSYProxy')
    // The bottom of the last tier is taken as the number of places, so the tiers must come with
    // the lowest places last.
    const tiers = ApiTool.getAPINodes('ACTY146_RANK', { act_id }) ?? []
    const [ranking, awards] = Lang.acty7543
    const { list, self } = feast_ranking ?? {}
    return [
      { txt: ranking, rows: list, own: self, places: tiers.at(-1)?.bottom, heads: Lang.hd136[3] },
      { txt: awards, tiers, rank: self?.rank },
    ]
  }
}
