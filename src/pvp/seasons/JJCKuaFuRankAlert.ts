/*
 * Binds the shared ranking alert to the palaces season, listing the support of the ranking itself
 * and of the season's tabs.
 */
import { SeasonRankAlert } from '../common/SeasonRankAlert'
import { season_needs } from '../common/season_tabs'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFuRankAlert extends SeasonRankAlert {
  static override readonly S_NAME = 'JJCKuaFuRankAlert'
  static override readonly oz_support = () => ['api.ACTY146_RANK', ...season_needs(arena_act.palaces)]

  protected readonly actid = arena_act.palaces
}
