/*
 * Fits the shared XLPHScreen to the boss contest through season_view, naming its ranking popup,
 * rules and background. No step follows it, as after() gives undefined.
 */
import { season_view } from '#pvp/common/season_view'
import { type NextStep, XLPHScreen } from '#pvp/common/XLPHScreen'
import { BOSS_CONTEST } from '../state/bosses/contest_rules'

/** The ranking of the contest, with its podium. */
export class WSFShowAlert extends season_view(XLPHScreen, BOSS_CONTEST) {
  static override readonly S_NAME = 'WSFShowAlert'

  protected override readonly ranking = 'WSFQSRankAlert'
  protected override readonly rules = 'wsf_rank'
  protected override readonly ground = 'scene-heavens_jpg?time:night'

  protected override after(): NextStep | undefined {
    return undefined
  }
}
