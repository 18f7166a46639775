/*
 * Binds the shared season hall to the palaces season, giving it a title, the key of its rules and
 * the ranking named JJCKuaFuRankAlert.
 */
import { Lang } from '#core/tables/Lang'
import { SeasonHallScreen } from '../common/SeasonHallScreen'
import { season_view } from '../common/season_view'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFuShowScreen extends season_view(SeasonHallScreen, arena_act.palaces) {
  static override readonly S_NAME = 'JJCKuaFuShowScreen'

  protected readonly title = Lang.kfjjc103
  protected readonly ranking = 'JJCKuaFuRankAlert'
  protected readonly rules = 'gonghuijjc'
}
