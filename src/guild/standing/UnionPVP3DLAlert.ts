import { season_needs, season_params } from '#pvp/common/season_tabs'
import { GuildPodiumAlert } from '../common/GuildPodiumAlert'
import { guild_war } from '../state/seasons/wars'

export class UnionPVP3DLAlert extends GuildPodiumAlert {
  static override readonly S_NAME = 'UnionPVP3DLAlert'
  static override readonly oz_support = () => season_needs(guild_war.sszf)
  static override readonly oz_params = season_params(guild_war.sszf)

  protected readonly actid = guild_war.sszf
  protected readonly ranking = 'UnionPVPRankScreen'
  protected override readonly ground = 'scene-camp_jpg?time:night'
}
