import { season_needs, season_params } from '#pvp/common/season_tabs'
import { UnionPVPRankAlert } from '../standing/UnionPVPRankAlert'
import { guild_war } from '../state/seasons/wars'

/** All rankings of the contest, and what its places bring. */
export class UnionJingJiRankAlert extends UnionPVPRankAlert {
  static override readonly S_NAME = 'UnionJingJiRankAlert'
  static override readonly oz_support = () => ['api.ACTY146_RANK', ...season_needs(guild_war.jzjj)]
  static override get oz_params() {
    return season_params(guild_war.jzjj)
  }

  protected override readonly actid = guild_war.jzjj
}
