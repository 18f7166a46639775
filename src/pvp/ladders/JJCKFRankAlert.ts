/*
 * Shows a season's ranking from rows handed over by whoever opens it, so it sends no request of
 * its own. Each row carries a note on the player's origin.
 */
import type { Id } from '#core/Main'
import type { SeasonPlace } from '#core/names/messages/arena'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { origin } from '../common/season_tabs'

/** All who have points in a season. */
export class JJCKFRankAlert extends RankAlert<SeasonPlace, { act_id: Id; personalListMsg: readonly SeasonPlace[] }> {
  static override readonly S_NAME = 'JJCKFRankAlert'

  protected readonly title = Lang.arena_ranking

  protected tabs(): RankTab<SeasonPlace>[] {
    const { personalListMsg: rows } = this.adata
    // Stays undefined when she is not among the rows.
    const own = rows.find(({ is_own }) => is_own)
    return [{ rows, own, look: (place) => ({ note: origin(place) }) }]
  }
}
