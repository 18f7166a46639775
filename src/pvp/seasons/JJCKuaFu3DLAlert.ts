/*
 * Binds the shared podium to the day_and_night season, with its own background, and names
 * JJCKuaFu3PHScreen as the ranking that belongs to it.
 */
import { SeasonPodiumAlert } from '../common/SeasonPodiumAlert'
import { season_view } from '../common/season_view'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu3DLAlert extends season_view(SeasonPodiumAlert, arena_act.day_and_night) {
  static override readonly S_NAME = 'JJCKuaFu3DLAlert'

  protected readonly ranking = 'JJCKuaFu3PHScreen'
  protected override readonly ground = 'scene-arena_jpg?time:dusk'
}
