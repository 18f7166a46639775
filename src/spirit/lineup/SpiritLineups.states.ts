/*
 * Maps state names to views with fixed parameters: the team screen, the spirit picker in two
 * types, and one editor opened for three different teams. Only browse names no member.
 */
import { lingyao_team, lingyao_team_type } from '#core/names/hero'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const editor = (type: number, team_type: number) => member('LYaoTeamAlert', { who: 'old1', param: { type, team_type } })

export const states: States = {
  main: member('TeamScreen', { who: 'old1', param: { type: 'elf' } }),
  pick: member('LYaoSelect', { who: 'old1', param: { type: 1 } }),
  browse: member('LYaoSelect', { param: { type: 0 } }),
  heroes: editor(2, lingyao_team_type.union),
  spirits: editor(1, lingyao_team_type.jjc_att),
  three: editor(2, lingyao_team.nhjjcs2),
}
