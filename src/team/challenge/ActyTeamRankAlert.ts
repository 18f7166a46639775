/*
 * Supplies the ranking popup with a single tab, filled from the proxy's user_rank, and adds the
 * names of the helpers to each team's row.
 */
import { retrv } from '#core/facade/proxies'
import type { TeamPlace } from '#core/names/messages/team'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'

/**
 * Number of places handed to the ranking for its tab.
 */
const PLACES = 20

/** The best teams of a challenge, each under the name of who led it. */
export class ActyTeamRankAlert extends RankAlert<TeamPlace> {
  static override readonly S_NAME = 'ActyTeamRankAlert'

  protected readonly title = Lang.challenge_ranking

  protected tabs(): RankTab<TeamPlace>[] {
    return [
      {
        rows: retrv('ActyTeamProxy').user_rank,
        places: PLACES,
        score: 'score',
        heads: Lang.zdtz005,
        // A team without helper_info counts as having no mates; the 0 is then spread into nothing,
        // and the row gets no note.
        look({ noble_id: vip_bg, helper_info = [] }) {
          const mates = helper_info.map(({ name }) => name)
          return { vip_bg, ...(mates.length && { note: Tools.format(Lang.challenge_with, mates.join('、')) }) }
        },
      },
    ]
  }
}
