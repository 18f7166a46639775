import { SeasonRankAlert } from '../common/SeasonRankAlert'
import { season_needs } from '../common/season_tabs'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu2RankAlert extends SeasonRankAlert {
  static override readonly S_NAME = 'JJCKuaFu2RankAlert'
  static override readonly oz_support = () => ['api.ACTY146_RANK', ...season_needs(arena_act.asura)]

  protected readonly actid = arena_act.asura
}
