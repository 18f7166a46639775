import { Lang } from '#core/tables/Lang'
import { SeasonHallScreen } from '../common/SeasonHallScreen'
import { season_needs, season_params } from '../common/season_tabs'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu4ShowScreen extends SeasonHallScreen {
  static override readonly S_NAME = 'JJCKuaFu4ShowScreen'
  static override readonly oz_support = () => season_needs(arena_act.raids)
  static override readonly oz_params = season_params(arena_act.raids)

  protected readonly actid = arena_act.raids
  protected readonly title = Lang.kfjjc400
  protected readonly ranking = 'JJCKuaFu4RankAlert'
  protected readonly rules = 'counter_insurgency'
}
