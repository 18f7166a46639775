import { retrv } from '#core/facade/proxies'
import { SeasonRankAlert } from '#pvp/common/SeasonRankAlert'
import { season_view } from '#pvp/common/season_view'

const act_id = (): number => retrv('Acty2Proxy').act_nian_id

/** All places of those who have struck the beast, and what they bring. */
export class Acty264RankAlert extends season_view(SeasonRankAlert, act_id) {
  static override readonly S_NAME = 'Acty264RankAlert'
}
