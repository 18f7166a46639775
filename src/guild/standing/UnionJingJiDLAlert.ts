import { season_needs, season_params } from '#pvp/common/season_tabs'
import { GuildPodiumAlert } from '../common/GuildPodiumAlert'
import { guild_war } from '../state/seasons/wars'

export class UnionJingJiDLAlert extends GuildPodiumAlert {
  static override readonly S_NAME = 'UnionJingJiDLAlert'
  static override readonly oz_support = () => season_needs(guild_war.jzjj)
  static override readonly oz_params = season_params(guild_war.jzjj)

  protected readonly actid = guild_war.jzjj
  protected readonly ranking = 'UnionJingJiPHScreen'
  protected override readonly ground = 'scene-arena_jpg?time:dusk'
}
