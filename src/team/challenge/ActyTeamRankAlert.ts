import { retrv } from '#core/facade/proxies'
import type { Row } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { RankAlert, type RankTab } from '#ui/ranks/RankAlert'

const PLACES = 20

const names = (mates: unknown): string[] => (Array.isArray(mates) ? mates.map(({ name }) => String(name)) : [])

/** The best teams of a challenge, each under the name of who led it. */
export class ActyTeamRankAlert extends RankAlert<Row> {
  static override readonly S_NAME = 'ActyTeamRankAlert'

  protected readonly title = Lang.challenge_ranking

  protected tabs(): RankTab<Row>[] {
    return [
      {
        rows: retrv('ActyTeamProxy').user_rank,
        places: PLACES,
        score: 'score',
        heads: Lang.zdtz005,
        look({ helper_info }) {
          const mates = names(helper_info)
          return mates.length ? { note: Tools.format(Lang.challenge_with, mates.join('、')) } : {}
        },
      },
    ]
  }
}
