import { SeasonPodiumAlert } from '../common/SeasonPodiumAlert'
import { season_needs, season_params } from '../common/season_tabs'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu5DLAlert extends SeasonPodiumAlert {
  static override readonly S_NAME = 'JJCKuaFu5DLAlert'
  static override readonly oz_support = () => season_needs(arena_act.duels)
  static override readonly oz_params = season_params(arena_act.duels)

  protected readonly actid = arena_act.duels
  protected readonly ranking = 'JJCKuaFu5ShowScreen'
  protected override readonly ground = 'scene-arena_jpg?time:dawn'
}
