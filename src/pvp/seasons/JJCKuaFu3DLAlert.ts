import { SeasonPodiumAlert } from '../common/SeasonPodiumAlert'
import { season_needs } from '../common/season_tabs'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFu3DLAlert extends SeasonPodiumAlert {
  static override readonly S_NAME = 'JJCKuaFu3DLAlert'
  static override readonly oz_support = () => season_needs(arena_act.day_and_night)

  protected readonly actid = arena_act.day_and_night
  protected readonly ranking = 'JJCKuaFu3PHScreen'
  protected override readonly ground = 'scene-arena_jpg?time:dusk'
}
