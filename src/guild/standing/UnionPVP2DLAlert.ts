/*
 * A guild podium window tied to the gxsz season, with UnionPVPRankScreen as its ranking view and
 * the camp at dawn behind it.
 */
import { season_view } from '#pvp/common/season_view'
import { GuildPodiumAlert } from '../common/GuildPodiumAlert'
import { guild_war } from '../state/seasons/wars'

export class UnionPVP2DLAlert extends season_view(GuildPodiumAlert, guild_war.gxsz) {
  static override readonly S_NAME = 'UnionPVP2DLAlert'

  protected readonly ranking = 'UnionPVPRankScreen'
  protected override readonly ground = 'scene-camp_jpg?time:dawn'
}
