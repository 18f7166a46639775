import { lingyao_team } from '#core/names/hero'
import { OZ_NOTICE } from '#core/names/notices'
import { fronts } from '#core/tools/fronts'
import { state_changed } from '#core/views/changed'

const { jjc, nhjjcs1, nhjjcs2, nhjjcs3 } = lingyao_team

/** The heroes or the spirits of a lineup have been kept: whoever shows it draws it anew. */
export function show_saved(team_id: number): void {
  if ([jjc, nhjjcs1, nhjjcs2, nhjjcs3].includes(team_id)) fronts.notice(OZ_NOTICE.FRESH_QUE, 'jjc')
  state_changed()
}
