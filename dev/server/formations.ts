import type { LateLines } from '#hero/state/awakening/records'
import { corner } from './World'

type Formations = Pick<LateLines, 'arr_info_id' | 'user_zf_m' | 'zhenfa_jjie'>
type AssistTeams = Pick<LateLines, 'assist_team_info' | 'assist_team_binding_info'>

/** Change them in place. */
export const formations = corner('formations', (): Formations => ({ arr_info_id: [], user_zf_m: [], zhenfa_jjie: [] }))

export const assist_teams = corner(
  'assist_teams',
  (): AssistTeams => ({ assist_team_info: [], assist_team_binding_info: [] }),
)
