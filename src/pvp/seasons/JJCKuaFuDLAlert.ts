import { SeasonPodiumAlert } from '../common/SeasonPodiumAlert'
import { season_needs } from '../common/season_tabs'
import { arena_act } from '../state/arena_acts'

export class JJCKuaFuDLAlert extends SeasonPodiumAlert {
  static override readonly S_NAME = 'JJCKuaFuDLAlert'
  static override readonly oz_support = () => season_needs(arena_act.palaces)

  protected readonly actid = arena_act.palaces
  protected readonly ranking = 'JJCKuaFuPHScreen'
  protected override readonly ground = 'scene-palace_jpg?time:dusk'
}
