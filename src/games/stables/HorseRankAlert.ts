/*
 * Shows the best race times as a single tab. The mode it was opened with decides which request is
 * sent, while both modes read the same shape of reply.
 */
import { horse_mode } from '#core/names/activity'
import type { Replies } from '#core/names/messages'
import type { RaceRank } from '#core/names/messages/games'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { time_text } from './HorsePHUI'

const ASKS = { [horse_mode.hjms]: OZ_NETS.CS_RACING_PHBANG, [horse_mode.wgms]: OZ_NETS.CS_RACING_WGMS_PHBANG }

/** The best times of either race. */
export class HorseRankAlert extends RankAlert<RaceRank, { type: horse_mode }, Replies['SC_RACING_PHBANG']> {
  static override readonly S_NAME = 'HorseRankAlert'

  protected readonly title = Lang.race_doors[0]

  /**
   * Until an answer has come reply is undefined, so rows and own are undefined too, while the
   * heads and the request stand already.
   */
  protected tabs([reply]: readonly (Replies['SC_RACING_PHBANG'] | undefined)[]): RankTab<RaceRank>[] {
    const ask = { t: ASKS[this.adata.type] }
    return [{ rows: reply?.list, own: reply?.own, score: time_text, heads: Lang.racing14, ask }]
  }
}
