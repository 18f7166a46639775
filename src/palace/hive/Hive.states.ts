import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

export const states: States = {
  hive: member('FChaoScreen'),
  rich: member('FChaoScreen', { who: 'top1' }),
  skill: member('FChaoSkillAlert', { who: 'top1' }),
  unlearnt: member('FChaoSkillAlert'),
}
