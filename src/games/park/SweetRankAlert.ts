import type { Replies } from '#core/names/messages'
import type { Ranked } from '#core/names/messages/player'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'

type Told = Pick<Replies['SC_SWEET_MAIN'], 'listMsg' | 'myRankData'>

/** The best games of the park. After the end it is opened with them, as nobody can ask for them any more. */
export class SweetRankAlert extends RankAlert<Ranked, Told | undefined, Told> {
  static override readonly S_NAME = 'SweetRankAlert'

  protected readonly title = Lang.park_rank

  protected tabs([reply = this.adata]: readonly (Told | undefined)[]): RankTab<Ranked>[] {
    return [
      {
        rows: reply?.listMsg,
        own: reply?.myRankData,
        places: 50,
        note: Lang.spark30,
        ...(!this.adata && { ask: { t: OZ_NETS.CS_SWEET_RANK } }),
      },
    ]
  }
}
