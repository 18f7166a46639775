import { season_view } from '../common/season_view'
import { type NextStep, XLPHScreen } from '../common/XLPHScreen'
import { arena_act } from '../state/arena_acts'

/** The ladder of the season from its top down, where the best are liked. */
export class JJCKuaFu5ShowScreen extends season_view(XLPHScreen, arena_act.duels) {
  static override readonly S_NAME = 'JJCKuaFu5ShowScreen'

  protected override readonly ranking = 'JJCKuaFu5RankAlert'
  protected override readonly ground = 'scene-arena_jpg?time:dawn'

  protected override after(): NextStep | undefined {
    return undefined
  }
}
