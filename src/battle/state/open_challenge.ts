import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import type { Challenge } from './challenges'

/** Shows her the lineup for a battle, as the server has it, from where she begins it. */
export const open_challenge = (param: Challenge): void =>
  fronts.pop_view('ActyJMWJQueenAlert', {
    param,
    net: [{ t: OZ_NETS.CS_QUEUE_INFO, team_id: param.team_id, skip: true }],
  })
