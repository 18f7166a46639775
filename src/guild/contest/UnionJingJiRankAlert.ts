import { season_view } from '#pvp/common/season_view'
import { UnionPVPRankAlert } from '../standing/UnionPVPRankAlert'
import { guild_war } from '../state/seasons/wars'

/** All rankings of the contest, and what its places bring. */
export class UnionJingJiRankAlert extends season_view(UnionPVPRankAlert, guild_war.jzjj) {
  static override readonly S_NAME = 'UnionJingJiRankAlert'
}
