/*
 * A guild podium window tied to the jzjj season, with UnionJingJiPHScreen as its ranking view and
 * the arena at dusk behind it.
 */
import { season_view } from '#pvp/common/season_view'
import { GuildPodiumAlert } from '../common/GuildPodiumAlert'
import { guild_war } from '../state/seasons/wars'

export class UnionJingJiDLAlert extends season_view(GuildPodiumAlert, guild_war.jzjj) {
  static override readonly S_NAME = 'UnionJingJiDLAlert'

  protected readonly ranking = 'UnionJingJiPHScreen'
  protected override readonly ground = 'scene-arena_jpg?time:dusk'
}
