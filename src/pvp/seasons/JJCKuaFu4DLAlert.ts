import { SeasonPodiumAlert } from '../common/SeasonPodiumAlert'
import { season_needs, season_params } from '../common/season_tabs'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu4DLAlert extends SeasonPodiumAlert {
  static override readonly S_NAME = 'JJCKuaFu4DLAlert'
  static override readonly oz_support = () => season_needs(arena_act.raids)
  static override readonly oz_params = season_params(arena_act.raids)

  protected readonly actid = arena_act.raids
  protected readonly ranking = 'JJCKuaFu4PHScreen'
  protected override readonly ground = 'scene-camp_jpg?time:dusk'
}
