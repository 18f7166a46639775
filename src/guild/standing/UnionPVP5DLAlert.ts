/*
 * A guild podium window tied to the xzjj season, with UnionPVP5PHScreen as its ranking view and
 * the dunes at dusk behind it.
 */
import { season_view } from '#pvp/common/season_view'
import { GuildPodiumAlert } from '../common/GuildPodiumAlert'
import { guild_war } from '../state/seasons/wars'

export class UnionPVP5DLAlert extends season_view(GuildPodiumAlert, guild_war.xzjj) {
  static override readonly S_NAME = 'UnionPVP5DLAlert'

  protected readonly ranking = 'UnionPVP5PHScreen'
  protected override readonly ground = 'scene-dunes_jpg?time:dusk'
}
