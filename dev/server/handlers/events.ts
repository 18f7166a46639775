import { type Run, schedule } from '../calendar'
import type { Handlers } from '../define'
import { be_here } from '../guests'

/** The seasons of the city: the tower's. */
export const runs: Run[] = [{ act_id: 537, name: '摘星赛季', days: 9, usual: 'open' }]

export const handlers: Handlers = {
  CS_ACTY_INFO(_, visit) {
    be_here(visit)
    return schedule(visit)
  },
}
