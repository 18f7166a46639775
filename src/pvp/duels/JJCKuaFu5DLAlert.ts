import { SeasonPodiumAlert } from '../common/SeasonPodiumAlert'
import { season_view } from '../common/season_view'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu5DLAlert extends season_view(SeasonPodiumAlert, arena_act.duels) {
  static override readonly S_NAME = 'JJCKuaFu5DLAlert'

  protected readonly ranking = 'JJCKuaFu5ShowScreen'
  protected override readonly ground = 'scene-arena_jpg?time:dawn'
}
