import { season_needs, season_params } from '#pvp/common/season_tabs'
import { GuildPodiumAlert } from '../common/GuildPodiumAlert'
import { guild_war } from '../state/seasons/wars'

export class UnionPVP5DLAlert extends GuildPodiumAlert {
  static override readonly S_NAME = 'UnionPVP5DLAlert'
  static override readonly oz_support = () => season_needs(guild_war.xzjj)
  static override readonly oz_params = season_params(guild_war.xzjj)

  protected readonly actid = guild_war.xzjj
  protected readonly ranking = 'UnionPVP5PHScreen'
  protected override readonly ground = 'scene-dunes_jpg?time:dusk'
}
