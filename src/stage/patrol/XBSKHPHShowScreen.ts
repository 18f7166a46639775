import { season_view } from '#pvp/common/season_view'
import { type NextStep, XLPHScreen } from '#pvp/common/XLPHScreen'
import { arena_act } from '#pvp/state/arena_acts'

/** The ladder of the assessment and the points beside it, where the best are liked. */
export class XBSKHPHShowScreen extends season_view(XLPHScreen, arena_act.patrols) {
  static override readonly S_NAME = 'XBSKHPHShowScreen'

  protected override readonly ranking = 'XBSKHRankAlert'
  protected override readonly rules = 'act_xunbukaohe_main'
  protected override readonly ground = 'scene-dunes_jpg?time:dusk'

  protected override after(): NextStep | undefined {
    return undefined
  }
}
