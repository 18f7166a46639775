/*
 * Binds the shared podium to the palaces season, with its own background, and names
 * JJCKuaFuPHScreen as its ranking.
 */
import { SeasonPodiumAlert } from '../common/SeasonPodiumAlert'
import { season_view } from '../common/season_view'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFuDLAlert extends season_view(SeasonPodiumAlert, arena_act.palaces) {
  static override readonly S_NAME = 'JJCKuaFuDLAlert'

  protected readonly ranking = 'JJCKuaFuPHScreen'
  protected override readonly ground = 'scene-palace_jpg?time:dusk'
}
