/*
 * Shows whole rankings, with a tab for each list handed over in adata and her own place beside it.
 */
import { Lang } from '#core/tables/Lang'
import type { HallPlace } from '#hero/state/Halls'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'

/**
 * Passed to each tab as it is, however long the list.
 */
const PLACES = 50

type Lists = readonly { txt: string; list: HallPlace[]; own: HallPlace }[]

/** The whole ranking behind a hall of fame, list by list. */
export class HallRankAlert extends RankAlert<HallPlace, Lists> {
  static override readonly S_NAME = 'HallRankAlert'

  protected readonly title = Lang.fame_ranking

  protected tabs(): RankTab<HallPlace>[] {
    return this.adata.map(({ txt, list, own }) => ({
      txt,
      rows: list,
      own,
      places: PLACES,
      // The only thing added to a row is its gh_name, as a note.
      look: ({ gh_name }) => ({ note: gh_name }),
    }))
  }
}
