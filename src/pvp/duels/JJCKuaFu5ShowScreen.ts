import { season_needs, season_params } from '../common/season_tabs'
import { type NextStep, XLPHScreen } from '../common/XLPHScreen'
import { arena_act } from '../state/arena_acts'

/** The ladder of the season from its top down, where the best are liked. */
export class JJCKuaFu5ShowScreen extends XLPHScreen {
  static override readonly S_NAME = 'JJCKuaFu5ShowScreen'
  static override readonly oz_support = () => season_needs(arena_act.duels)
  static override readonly oz_params = season_params(arena_act.duels)

  protected override readonly actid = arena_act.duels
  protected override readonly ranking = 'JJCKuaFu5RankAlert'
  protected override readonly ground = 'scene-arena_jpg?time:dawn'

  protected override after(): NextStep | undefined {
    return undefined
  }
}
