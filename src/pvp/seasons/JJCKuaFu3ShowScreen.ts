/*
 * Binds the shared season hall to the day_and_night season, giving it a title, the key of its
 * rules and the ranking named JJCKuaFu3RankAlert.
 */
import { Lang } from '#core/tables/Lang'
import { SeasonHallScreen } from '../common/SeasonHallScreen'
import { season_view } from '../common/season_view'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu3ShowScreen extends season_view(SeasonHallScreen, arena_act.day_and_night) {
  static override readonly S_NAME = 'JJCKuaFu3ShowScreen'

  protected readonly title = Lang.kfjjc302
  protected readonly ranking = 'JJCKuaFu3RankAlert'
  protected readonly rules = 'dayandnight'
}
