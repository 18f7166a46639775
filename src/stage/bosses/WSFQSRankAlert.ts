import { SeasonRankAlert } from '#pvp/common/SeasonRankAlert'
import { season_needs, season_params } from '#pvp/common/season_tabs'
import { BOSS_CONTEST } from '../state/bosses/contest_rules'

/** All places of the contest, and what they bring. */
export class WSFQSRankAlert extends SeasonRankAlert {
  static override readonly S_NAME = 'WSFQSRankAlert'
  static override readonly oz_support = () => ['api.ACTY146_RANK', ...season_needs(BOSS_CONTEST)]
  static override readonly oz_params = season_params(BOSS_CONTEST)

  protected readonly actid = BOSS_CONTEST
}
