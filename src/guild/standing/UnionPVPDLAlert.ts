/*
 * A guild podium window tied to the hysz season, with UnionPVPRankScreen as its ranking view and
 * the camp at dusk behind it.
 */
import { season_view } from '#pvp/common/season_view'
import { GuildPodiumAlert } from '../common/GuildPodiumAlert'
import { guild_war } from '../state/seasons/wars'

export class UnionPVPDLAlert extends season_view(GuildPodiumAlert, guild_war.hysz) {
  static override readonly S_NAME = 'UnionPVPDLAlert'

  protected readonly ranking = 'UnionPVPRankScreen'
  protected override readonly ground = 'scene-camp_jpg?time:dusk'
}
