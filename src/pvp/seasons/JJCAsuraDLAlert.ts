/*
 * Ties the shared season podium to arena_act.asura and gives it a ranking screen and a ground for
 * the night.
 */
import { SeasonPodiumAlert } from '../common/SeasonPodiumAlert'
import { season_view } from '../common/season_view'
import { arena_act } from '../state/arena_acts'

export class JJCAsuraDLAlert extends season_view(SeasonPodiumAlert, arena_act.asura) {
  static override readonly S_NAME = 'JJCAsuraDLAlert'

  protected readonly ranking = 'XLPHScreen'
  protected override readonly ground = 'scene-arena_jpg?time:night'
}
