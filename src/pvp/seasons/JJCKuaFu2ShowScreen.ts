import { Lang } from '#core/tables/Lang'
import { SeasonHallScreen } from '../common/SeasonHallScreen'
import { season_needs } from '../common/season_tabs'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu2ShowScreen extends SeasonHallScreen {
  static override readonly S_NAME = 'JJCKuaFu2ShowScreen'
  static override readonly oz_support = () => season_needs(arena_act.asura)

  protected readonly actid = arena_act.asura
  protected readonly title = Lang.kfjjc213
  protected readonly ranking = 'JJCKuaFu2RankAlert'
  protected readonly rules = 'asura'
}
