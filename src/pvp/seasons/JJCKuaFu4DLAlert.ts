/*
 * Binds the shared podium to the raids season, with its own background, and names
 * JJCKuaFu4PHScreen as its ranking.
 */
import { SeasonPodiumAlert } from '../common/SeasonPodiumAlert'
import { season_view } from '../common/season_view'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu4DLAlert extends season_view(SeasonPodiumAlert, arena_act.raids) {
  static override readonly S_NAME = 'JJCKuaFu4DLAlert'

  protected readonly ranking = 'JJCKuaFu4PHScreen'
  protected override readonly ground = 'scene-camp_jpg?time:dusk'
}
