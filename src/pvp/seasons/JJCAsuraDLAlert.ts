import { SeasonPodiumAlert } from '../common/SeasonPodiumAlert'
import { season_needs } from '../common/season_tabs'
import { arena_act } from '../state/arena_acts'

export class JJCAsuraDLAlert extends SeasonPodiumAlert {
  static override readonly S_NAME = 'JJCAsuraDLAlert'
  static override readonly oz_support = () => season_needs(arena_act.asura)

  protected readonly actid = arena_act.asura
  protected readonly ranking = 'XLPHScreen'
  protected override readonly ground = 'scene-arena_jpg?time:night'
}
