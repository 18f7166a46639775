import { season_needs, season_params } from '#pvp/common/season_tabs'
import { GuildPodiumAlert } from '../common/GuildPodiumAlert'
import { guild_war } from '../state/seasons/wars'

export class UnionPVP2DLAlert extends GuildPodiumAlert {
  static override readonly S_NAME = 'UnionPVP2DLAlert'
  static override readonly oz_support = () => season_needs(guild_war.gxsz)
  static override readonly oz_params = season_params(guild_war.gxsz)

  protected readonly actid = guild_war.gxsz
  protected readonly ranking = 'UnionPVPRankScreen'
  protected override readonly ground = 'scene-camp_jpg?time:dawn'
}
