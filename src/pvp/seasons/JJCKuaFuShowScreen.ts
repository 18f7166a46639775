import { Lang } from '#core/tables/Lang'
import { SeasonHallScreen } from '../common/SeasonHallScreen'
import { season_needs } from '../common/season_tabs'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFuShowScreen extends SeasonHallScreen {
  static override readonly S_NAME = 'JJCKuaFuShowScreen'
  static override readonly oz_support = () => season_needs(arena_act.palaces)

  protected readonly actid = arena_act.palaces
  protected readonly title = Lang.nhjjc016[2]
  protected readonly ranking = 'JJCKuaFuRankAlert'
  protected readonly rules = 'gonghuijjc'
}
