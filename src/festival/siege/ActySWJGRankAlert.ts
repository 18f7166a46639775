import { retrv } from '#core/facade/proxies'
import { SeasonRankAlert } from '#pvp/common/SeasonRankAlert'
import { season_view } from '#pvp/common/season_view'

const act_id = (): number => retrv('Acty2Proxy').swjg_act_id

/** All places of the siege, and what they bring. */
export class ActySWJGRankAlert extends season_view(SeasonRankAlert, act_id) {
  static override readonly S_NAME = 'ActySWJGRankAlert'
}
