import { SeasonRankAlert } from '#pvp/common/SeasonRankAlert'
import { season_needs, season_params } from '#pvp/common/season_tabs'
import { guild_war } from '../state/seasons/wars'

export class UnionPVP5RankAlert extends SeasonRankAlert {
  static override readonly S_NAME = 'UnionPVP5RankAlert'
  static override readonly oz_support = () => ['api.ACTY146_RANK', ...season_needs(guild_war.xzjj)]
  static override readonly oz_params = season_params(guild_war.xzjj)

  protected readonly actid = guild_war.xzjj
}
