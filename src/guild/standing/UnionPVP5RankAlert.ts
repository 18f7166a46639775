/*
 * The season's ranking window fixed to xzjj, whatever war UnionProxy has selected.
 */
import { SeasonRankAlert } from '#pvp/common/SeasonRankAlert'
import { season_view } from '#pvp/common/season_view'
import { guild_war } from '../state/seasons/wars'

export class UnionPVP5RankAlert extends season_view(SeasonRankAlert, guild_war.xzjj) {
  static override readonly S_NAME = 'UnionPVP5RankAlert'
}
