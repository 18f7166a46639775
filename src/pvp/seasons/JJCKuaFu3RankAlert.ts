/*
 * Binds the shared ranking alert to the day_and_night season.
 */
import { SeasonRankAlert } from '../common/SeasonRankAlert'
import { season_needs } from '../common/season_tabs'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu3RankAlert extends SeasonRankAlert {
  static override readonly S_NAME = 'JJCKuaFu3RankAlert'
  /**
   * Without season_view the needs of the season are listed here by hand.
   */
  static override readonly oz_support = () => ['api.ACTY146_RANK', ...season_needs(arena_act.day_and_night)]

  protected readonly actid = arena_act.day_and_night
}
