/*
 * Binds the shared ranking alert to the raids season.
 */
import { SeasonRankAlert } from '../common/SeasonRankAlert'
import { season_needs, season_params } from '../common/season_tabs'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu4RankAlert extends SeasonRankAlert {
  static override readonly S_NAME = 'JJCKuaFu4RankAlert'
  /**
   * The needs and the params must name the same act as actid below, or the alert would prepare for
   * another season.
   */
  static override readonly oz_support = () => ['api.ACTY146_RANK', ...season_needs(arena_act.raids)]
  static override readonly oz_params = season_params(arena_act.raids)

  protected readonly actid = arena_act.raids
}
