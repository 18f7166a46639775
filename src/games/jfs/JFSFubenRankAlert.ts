/*
 * Describes a single ranking tab, drawn from the reply to the CS_WLM_RANK request that the tab
 * itself names, with the point of each row written as an amount.
 */
import type { Replies } from '#core/names/messages'
import type { Ranked } from '#core/names/messages/player'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { amount_text } from '#ui/cells/amounts'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'

/** Who has hit the boss hardest this week. */
export class JFSFubenRankAlert extends RankAlert<Ranked, undefined, Replies['SC_WLM_RANK']> {
  static override readonly S_NAME = 'JFSFubenRankAlert'

  protected readonly title = Lang.river_rank

  /**
   * Without a reply both rows and own are undefined, while heads and the request are there
   * already.
   */
  protected tabs([reply]: readonly (Replies['SC_WLM_RANK'] | undefined)[]): RankTab<Ranked>[] {
    return [
      {
        rows: reply?.list,
        own: reply?.own,
        places: 50,
        score: ({ point }) => amount_text(point),
        heads: Lang.kfjjc507[0],
        ask: { t: OZ_NETS.CS_WLM_RANK },
      },
    ]
  }
}
