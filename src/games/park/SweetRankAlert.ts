import type { Replies } from '#core/names/messages'
import type { Ranked } from '#core/names/messages/player'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'

/** The best games of the park. */
export class SweetRankAlert extends RankAlert<Ranked, undefined, Replies['SC_SWEET_RANK']> {
  static override readonly S_NAME = 'SweetRankAlert'

  protected readonly title = Lang.park_rank

  protected tabs([reply]: readonly (Replies['SC_SWEET_RANK'] | undefined)[]): RankTab<Ranked>[] {
    return [
      {
        rows: reply?.listMsg,
        own: reply?.myRankData,
        places: 50,
        note: Lang.spark30,
        ask: { t: OZ_NETS.CS_SWEET_RANK },
      },
    ]
  }
}
