/*
 * Binds the shared SeasonRankAlert to the duel act through season_view, adding nothing but its
 * name.
 */
import { SeasonRankAlert } from '../common/SeasonRankAlert'
import { season_view } from '../common/season_view'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu5RankAlert extends season_view(SeasonRankAlert, arena_act.duels) {
  static override readonly S_NAME = 'JJCKuaFu5RankAlert'
}
