import { season_needs, season_params } from '#pvp/common/season_tabs'
import { GuildPodiumAlert } from '../common/GuildPodiumAlert'
import { guild_war } from '../state/seasons/wars'

export class UnionPVPDLAlert extends GuildPodiumAlert {
  static override readonly S_NAME = 'UnionPVPDLAlert'
  static override readonly oz_support = () => season_needs(guild_war.hysz)
  static override readonly oz_params = season_params(guild_war.hysz)

  protected readonly actid = guild_war.hysz
  protected readonly ranking = 'UnionPVPRankScreen'
  protected override readonly ground = 'scene-camp_jpg?time:dusk'
}
