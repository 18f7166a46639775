import type { Request } from '#core/names/messages'
import type { SeasonPlace } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import { TOWER_SEASON } from '../state/season_rules'

/** A heart for somebody on the season's podium. */
export const like_season = ({ user_id }: SeasonPlace): Request => ({
  t: OZ_NETS.CS_TOWER_JJ_DZAN,
  to_id: user_id,
  act_id: TOWER_SEASON,
})
