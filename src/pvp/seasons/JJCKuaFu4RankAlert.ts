import { SeasonRankAlert } from '../common/SeasonRankAlert'
import { RAIDS_PARAMS, season_needs } from '../common/season_tabs'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu4RankAlert extends SeasonRankAlert {
  static override readonly S_NAME = 'JJCKuaFu4RankAlert'
  static override readonly oz_support = () => ['api.ACTY146_RANK', ...season_needs(arena_act.raids)]
  static override readonly oz_params = RAIDS_PARAMS

  protected readonly actid = arena_act.raids
}
