import { season_needs, season_params } from '#pvp/common/season_tabs'
import { type NextStep, XLPHScreen } from '#pvp/common/XLPHScreen'
import { arena_act } from '#pvp/state/arena_acts'

/** The ladder of the assessment and the points beside it, where the best are liked. */
export class XBSKHPHShowScreen extends XLPHScreen {
  static override readonly S_NAME = 'XBSKHPHShowScreen'
  static override readonly oz_support = () => season_needs(arena_act.patrols)
  static override readonly oz_params = season_params(arena_act.patrols)

  protected override readonly actid = arena_act.patrols
  protected override readonly ranking = 'XBSKHRankAlert'
  protected override readonly rules = 'act_xunbukaohe_main'
  protected override readonly ground = 'scene-dunes_jpg?time:dusk'

  protected override after(): NextStep | undefined {
    return undefined
  }
}
