import { retrv } from '#core/facade/proxies'
import { SeasonRankAlert } from '#pvp/common/SeasonRankAlert'
import { season_view } from '#pvp/common/season_view'
import type { guild_war } from '../state/seasons/wars'

const shown = (): guild_war => retrv('UnionProxy').pvp_act_id

/** All rankings of the season between guilds, and what its places bring. */
export class UnionPVPRankAlert extends season_view(SeasonRankAlert, shown) {
  static override readonly S_NAME: string = 'UnionPVPRankAlert'
}
