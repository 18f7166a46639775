/*
 * Shows the season's ranking in one tab, taken from the list and the own place that come in as
 * adata. Each row carries gh_name as its note.
 */
import type { Replies } from '#core/names/messages'
import type { SeasonPlace } from '#core/names/messages/arena'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'

const PLACES = 50

export class PickStarJJRankAlert extends RankAlert<SeasonPlace, Pick<Replies['SC_TOWER_JJ_PH'], 'list' | 'own'>> {
  static override readonly S_NAME = 'PickStarJJRankAlert'

  protected readonly title = Lang.starjj01[1]

  protected tabs(): RankTab<SeasonPlace>[] {
    const { list, own } = this.adata
    return [{ rows: list, own, places: PLACES, look: ({ gh_name }) => ({ note: gh_name }) }]
  }
}
