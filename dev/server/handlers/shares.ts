import { DAY } from '../calendar'
import type { Handlers } from '../define'
import { give } from '../give'
import { corner } from '../World'

const GIFT = '2#0#50|4#1001#1'
const WEEK = 7 * DAY

const shared = corner('weekly_share', () => ({ week: -1 }))

export const handlers: Handlers = {
  CS_SHARE_WEEK(_, visit) {
    const [own, week] = [shared(visit.player), Math.floor(visit.now / WEEK)]
    if (own.week === week) return { state: 0 }
    own.week = week
    give(visit, GIFT, 'wait')
    return { state: 1 }
  },
}
