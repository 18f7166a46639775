import { lingyao_team, lingyao_team_type } from '#core/names/hero'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  attack: member('JJCQueAlert', { who: 'top1', param: { team_type: lingyao_team_type.jjc_att, challenge: () => {} } }),
  defence: member('JJCQueAlert', { param: lingyao_team.nhjjcs1 }),
}
