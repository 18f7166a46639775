import type { Row } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'

export interface EventRanking {
  act_id: number
  rank: Row[]
  own?: Row
}

/** The ranking of fishing, and of the digs, the jigsaw and the cities. */
export class TeamFishRankAlert extends RankAlert<Row, EventRanking> {
  static override readonly S_NAME = 'TeamFishRankAlert'

  protected readonly title = Lang.challenge_ranking

  protected tabs(): RankTab<Row>[] {
    const { rank, own } = this.adata
    return [{ rows: rank, own, heads: Lang.zdtz005 }]
  }
}
