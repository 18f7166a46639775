import type { Handlers } from '../define'
import { formations } from '../formations'

export const handlers: Handlers = {
  CS_ZHENFA_GET_DUILIE({ team_arr }, { player }) {
    const teams = String(team_arr).split('|').map(Number)
    const used = formations(player).user_zf_m.filter(({ team_id }) => teams.includes(team_id))
    return { data: used.map(({ team_id, id }) => ({ team_id, wf_id: id })) }
  },
}
