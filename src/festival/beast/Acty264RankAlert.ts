import { retrv } from '#core/facade/proxies'
import { SeasonRankAlert } from '#pvp/common/SeasonRankAlert'
import { season_needs, season_params } from '#pvp/common/season_tabs'

const act_id = (): number => retrv('Acty2Proxy').act_nian_id

/** All places of those who have struck the beast, and what they bring. */
export class Acty264RankAlert extends SeasonRankAlert {
  static override readonly S_NAME = 'Acty264RankAlert'
  static override readonly oz_support = () => ['api.ACTY146_RANK', ...season_needs(act_id())]
  static override get oz_params() {
    return season_params(act_id())
  }

  protected readonly actid = act_id()
}
