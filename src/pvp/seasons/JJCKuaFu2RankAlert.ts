/*
 * Binds the shared season ranking to the asura season and adds nothing but its own name.
 */
import { SeasonRankAlert } from '../common/SeasonRankAlert'
import { season_view } from '../common/season_view'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu2RankAlert extends season_view(SeasonRankAlert, arena_act.asura) {
  static override readonly S_NAME = 'JJCKuaFu2RankAlert'
}
