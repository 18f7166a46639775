/*
 * Turns the ranking passed in adata into a single tab for RankAlert. The event's act_id decides
 * how a place looks: in the cities a row also gets a visit, elsewhere it has only badges.
 */
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { ExplorerPlace } from '#core/names/messages/team'
import { Lang } from '#core/tables/Lang'
import type { RankRowData } from '#ui/cells/MsjPhRender'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'
import { CITIES } from '../state/cities/rules'

type Place = Pick<ExplorerPlace, 'rank' | 'name' | 'point'> & Partial<ExplorerPlace>

interface EventRanking {
  act_id: number
  rank: Place[]
  own?: Place
}

/**
 * The level is the first of level2, level and lv that is not null or undefined, so a level2 of 0
 * still counts. lv itself is blanked in the result.
 */
const badges_of = ({ noble_id, level2, level, lv }: Place): RankRowData => ({
  vip_bg: noble_id,
  level: level2 ?? level ?? lv,
  lv: undefined,
})

/** Who builds cities can be visited there. */
function with_cities(place: Place): RankRowData {
  const { user_id, name } = place
  // Both ids are made numbers before they are compared, as one may be a string. Her own row, or
  // one without a user_id, gets no visit.
  const is_other = !!user_id && Number(user_id) !== Number(Main.USER_ID)
  return {
    ...badges_of(place),
    visit: is_other ? () => retrv('Acty533Proxy').visit_cities({ user_id, name }) : undefined,
  }
}

/** The ranking of fishing, and of the digs, the jigsaw and the cities. */
export class TeamFishRankAlert extends RankAlert<Place, EventRanking> {
  static override readonly S_NAME = 'TeamFishRankAlert'

  protected readonly title = Lang.challenge_ranking

  protected tabs(): RankTab<Place>[] {
    const { act_id, rank, own } = this.adata
    return [{ rows: rank, own, heads: Lang.zdtz005, look: act_id === CITIES ? with_cities : badges_of }]
  }
}
