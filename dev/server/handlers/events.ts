import { acty_type } from '#core/names/activity'
import { type Run, schedule } from '../calendar'
import type { Handlers } from '../define'
import { be_here } from '../guests'

const { changqi } = acty_type

/** Those of a few days and one that lasts, for members who ask for them; the seasons of the city: the tower's. */
export const runs: Run[] = [
  { act_id: 74, name: '纸坊月课', text: '每天一页，月底成册', banner: 4, kind: changqi, days: 24 },
  { act_id: 537, name: '摘星赛季', days: 9, usual: 'open' },
]

export const handlers: Handlers = {
  CS_ACTY_INFO(_, visit) {
    be_here(visit)
    return schedule(visit)
  },
}
