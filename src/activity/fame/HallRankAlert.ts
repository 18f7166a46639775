import type { Row } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'

const PLACES = 50

/** The whole ranking behind a hall of fame, list by list. */
type Lists = readonly { txt: string; list: Row[]; own: Row }[]

export class HallRankAlert extends RankAlert<Row, Lists> {
  static override readonly S_NAME = 'HallRankAlert'

  protected readonly title = Lang.fame_ranking

  protected tabs(): RankTab<Row>[] {
    return this.adata.map(({ txt, list, own }) => ({
      txt,
      rows: list,
      own,
      places: PLACES,
      look: ({ gh_name }) => ({ note: gh_name }),
    }))
  }
}
