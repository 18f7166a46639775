import { SeasonRankAlert } from '../common/SeasonRankAlert'
import { season_needs, season_params } from '../common/season_tabs'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu5RankAlert extends SeasonRankAlert {
  static override readonly S_NAME = 'JJCKuaFu5RankAlert'
  static override readonly oz_support = () => ['api.ACTY146_RANK', ...season_needs(arena_act.duels)]
  static override readonly oz_params = season_params(arena_act.duels)

  protected readonly actid = arena_act.duels
}
