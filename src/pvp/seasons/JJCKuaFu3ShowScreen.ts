import { Lang } from '#core/tables/Lang'
import { SeasonHallScreen } from '../common/SeasonHallScreen'
import { season_needs } from '../common/season_tabs'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu3ShowScreen extends SeasonHallScreen {
  static override readonly S_NAME = 'JJCKuaFu3ShowScreen'
  static override readonly oz_support = () => season_needs(arena_act.day_and_night)

  protected readonly actid = arena_act.day_and_night
  protected readonly title = Lang.kfjjc302
  protected readonly ranking = 'JJCKuaFu3RankAlert'
  protected readonly rules = 'dayandnight'
}
