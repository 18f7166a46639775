import { SeasonRankAlert } from '#pvp/common/SeasonRankAlert'
import { season_view } from '#pvp/common/season_view'
import { BOSS_CONTEST } from '../state/bosses/contest_rules'

/** All places of the contest, and what they bring. */
export class WSFQSRankAlert extends season_view(SeasonRankAlert, BOSS_CONTEST) {
  static override readonly S_NAME = 'WSFQSRankAlert'
}
