import { Lang } from '#core/tables/Lang'
import { SeasonHallScreen } from '../common/SeasonHallScreen'
import { season_view } from '../common/season_view'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu4ShowScreen extends season_view(SeasonHallScreen, arena_act.raids) {
  static override readonly S_NAME = 'JJCKuaFu4ShowScreen'

  protected readonly title = Lang.kfjjc400
  protected readonly ranking = 'JJCKuaFu4RankAlert'
  protected readonly rules = 'counter_insurgency'
}
