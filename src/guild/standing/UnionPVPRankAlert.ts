import { retrv } from '#core/facade/proxies'
import { SeasonRankAlert } from '#pvp/common/SeasonRankAlert'
import { season_needs, season_params } from '#pvp/common/season_tabs'
import type { guild_war } from '../state/seasons/wars'

const shown = (): guild_war => retrv('UnionProxy').pvp_act_id

/** All rankings of the season between guilds, and what its places bring. */
export class UnionPVPRankAlert extends SeasonRankAlert {
  static override readonly S_NAME: string = 'UnionPVPRankAlert'
  static override readonly oz_support = () => ['api.ACTY146_RANK', ...season_needs(shown())]
  static override get oz_params() {
    return season_params(shown())
  }

  protected readonly actid: guild_war = shown()
}
