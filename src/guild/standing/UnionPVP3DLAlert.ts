/*
 * A guild podium window tied to the sszf season, with UnionPVPRankScreen as its ranking view and
 * the camp at night behind it.
 */
import { season_view } from '#pvp/common/season_view'
import { GuildPodiumAlert } from '../common/GuildPodiumAlert'
import { guild_war } from '../state/seasons/wars'

export class UnionPVP3DLAlert extends season_view(GuildPodiumAlert, guild_war.sszf) {
  static override readonly S_NAME = 'UnionPVP3DLAlert'

  protected readonly ranking = 'UnionPVPRankScreen'
  protected override readonly ground = 'scene-camp_jpg?time:night'
}
