import { season_needs, season_params } from '#pvp/common/season_tabs'
import { type NextStep, XLPHScreen } from '#pvp/common/XLPHScreen'
import { BOSS_CONTEST } from '../state/bosses/contest_rules'

/** The ranking of the contest, with its podium. */
export class WSFShowAlert extends XLPHScreen {
  static override readonly S_NAME = 'WSFShowAlert'
  static override readonly oz_support = () => season_needs(BOSS_CONTEST)
  static override readonly oz_params = season_params(BOSS_CONTEST)

  protected override readonly actid = BOSS_CONTEST
  protected override readonly ranking = 'WSFQSRankAlert'
  protected override readonly rules = 'wsf_rank'
  protected override readonly ground = 'scene-heavens_jpg?time:night'

  protected override after(): NextStep | undefined {
    return undefined
  }
}
