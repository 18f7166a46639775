import type { Replies } from '#core/names/messages'
import type { Ranked } from '#core/names/messages/player'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'

/** Who has hit the toad hardest this week. */
export class BZMWMBaoPHAlert extends RankAlert<Ranked, undefined, Replies['SC_MIBAOCBT_PH']> {
  static override readonly S_NAME = 'BZMWMBaoPHAlert'

  protected readonly title = Lang.map_rank

  protected tabs([reply]: readonly (Replies['SC_MIBAOCBT_PH'] | undefined)[]): RankTab<Ranked>[] {
    const ask = { t: OZ_NETS.CS_MIBAOCBT_PH, type: 0 }
    return [{ rows: reply?.list, own: reply?.own, places: 50, heads: Lang.map_best, ask }]
  }
}
