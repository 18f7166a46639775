import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { Row } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import type { RankRowData } from '#ui/cells/MsjPhRender'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { CITIES } from '../state/cities/rules'

interface EventRanking {
  act_id: number
  rank: Row[]
  own?: Row
}

/** Who builds cities can be visited there. */
const with_cities = ({ user_id, name }: Row): RankRowData => ({
  visit:
    Number(user_id) === Number(Main.USER_ID)
      ? undefined
      : () => retrv('Acty533Proxy').visit_cities({ user_id: Number(user_id), name: String(name) }),
})

/** The ranking of fishing, and of the digs, the jigsaw and the cities. */
export class TeamFishRankAlert extends RankAlert<Row, EventRanking> {
  static override readonly S_NAME = 'TeamFishRankAlert'

  protected readonly title = Lang.challenge_ranking

  protected tabs(): RankTab<Row>[] {
    const { act_id, rank, own } = this.adata
    return [{ rows: rank, own, heads: Lang.zdtz005, ...(act_id === CITIES && { look: with_cities }) }]
  }
}
