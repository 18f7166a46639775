/*
 * Binds the shared season hall to the asura season, giving it a title, the key of its rules and
 * the ranking named JJCKuaFu2RankAlert.
 */
import { Lang } from '#core/tables/Lang'
import { SeasonHallScreen } from '../common/SeasonHallScreen'
import { season_view } from '../common/season_view'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu2ShowScreen extends season_view(SeasonHallScreen, arena_act.asura) {
  static override readonly S_NAME = 'JJCKuaFu2ShowScreen'

  protected readonly title = Lang.kfjjc213
  protected readonly ranking = 'JJCKuaFu2RankAlert'
  protected readonly rules = 'asura'
}
